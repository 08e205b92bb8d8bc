namespace Zarn.Accounts;

/// <summary>What a player types to sign in. It is sent and forgotten.</summary>
/// <param name="Create">Makes the account.</param>
public sealed record AccountCredentials(string Name, string Password, bool Create)
{
    public const int ShortestName = 3;
    public const int ShortestPassword = 6;
    public const int LongestInput = 200;

    public override string ToString() => Create ? "new account" : "account";
}
