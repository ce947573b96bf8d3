import './shared/groups.ts';
import './shared/interestCertificate.ts';
import './shared/statementDownload.ts';
