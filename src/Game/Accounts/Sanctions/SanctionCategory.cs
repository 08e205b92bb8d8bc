namespace Zarn.Accounts.Sanctions;

/// <summary>Whether moderation takes something or only speaks.</summary>
public enum SanctionCategory
{
    Ban = 0,
    Warning = 1,
}
