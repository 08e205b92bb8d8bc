namespace Zarn.Clans;

/// <summary>Clubs and the player's place in one. Does nothing so far.</summary>
internal sealed class ClanManager : IClanManager;
