import './shared/groups';
import './shared/interestCertificate';
