namespace Zarn.Accounts;

/// <summary>Files of the content delivery. Does nothing so far.</summary>
internal sealed class CdnService : ICdnService;
