namespace Zarn.Accounts;

/// <summary>The account that the game plays with on this device. Does nothing so far.</summary>
internal sealed class AccountService : IAccountService;
