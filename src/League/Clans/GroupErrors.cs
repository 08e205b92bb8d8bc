namespace Zarn.League.Clans;

/// <summary>Error codes of the services client for clubs, which it calls groups.</summary>
internal static class GroupErrors
{
    public const int NotAllowed = 1003;
    public const int Full = 10249;
    public const int Gone = 10251;
    public const int ClanHasTooManyWaiting = 10257;
    public const int ProfileHasTooManyWaiting = 10258;
    public const int AlreadyInClan = 10259;
    public const int Expired = 10261;
    public const int NoMember = 13584;
}
