import './shared/groups.ts';
import './shared/interestCertificate.ts';
