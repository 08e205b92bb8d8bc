namespace Zarn.Accounts.Sanctions;

/// <summary>How long a sanction lasts.</summary>
public enum SanctionType
{
    Temporary = 0,
    Permanent = 1,
}
