export abstract class NetworkConnectionApi {
  abstract hasInternetConnection(): boolean;
}
