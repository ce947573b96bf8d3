import './shared/groups';
import './shared/interestCertificate';
import './shared/statementDownload';
