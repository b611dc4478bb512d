import './features';
