// The page of the development server answers `/tenants.json` from the shop beside it.
const pagePort = Number(process.env.VELMORA_PORT ?? 4300);

export default { '/tenants.json': { target: `http://127.0.0.1:${pagePort + 1}`, secure: false } };
