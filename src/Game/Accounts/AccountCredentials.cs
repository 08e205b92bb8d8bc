namespace Zarn.Accounts;

/// <summary>The name and password that a player types to sign in. They are sent and never stored.</summary>
/// <param name="Create">Whether to make a new account with them.</param>
public sealed record AccountCredentials(string Name, string Password, bool Create)
{
    public const int ShortestName = 3;
    public const int ShortestPassword = 6;
    public const int LongestInput = 200;

    public override string ToString() => Create ? "new account" : "account";
}
