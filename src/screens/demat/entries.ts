import './shared/depository.ts';
