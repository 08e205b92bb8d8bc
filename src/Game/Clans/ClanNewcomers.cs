using Zarn.Clans.Screens;
using Zarn.Storage;

namespace Zarn.Clans;

/// <summary>How many managers the captain should look at: those who want to join or, where nobody has to ask, those who are new.</summary>
public sealed class ClanNewcomers(IClanManager clans) : ILive<int>
{
    private const string SeenKey = "Club_Public_Notif";

    private readonly Live<DateTime?> _seen = new(null);

    public event Action? Changed
    {
        add
        {
            clans.Clan.Changed += value;
            clans.ClanPendingJoinRequests.Changed += value;
            _seen.Changed += value;
        }
        remove
        {
            clans.Clan.Changed -= value;
            clans.ClanPendingJoinRequests.Changed -= value;
            _seen.Changed -= value;
        }
    }

    public int Value => !clans.IsCaptain ? 0 : AskFirst ? clans.ClanPendingJoinRequests.Value.Count : GetNewPlayers().Count;

    private bool AskFirst => clans.Clan.Value.Clan?.PrivacyType == ClanPrivacyType.Private;

    /// <summary>The members who have come since the captain's last look.</summary>
    public IReadOnlyList<ClanMember> GetNewPlayers()
    {
        DateTime seen = _seen.Value ?? LiteLocalStorageManager.GetProfileSpaceLocalData(SeenKey, DateTime.MinValue);
        return clans.Clan.Value.Clan is not { } clan ? [] : [.. clan.Members.Where(member => member.ProfileId != clan.OwnerId && member.AddedAt > seen)];
    }

    /// <summary>The captain has looked at these. Who has come meanwhile is still new.</summary>
    public void MarkSeen(IReadOnlyList<ClanMember> members)
    {
        if (members.Count == 0)
            return;
        DateTime latest = members.Max(static member => member.AddedAt);
        LiteLocalStorageManager.SaveProfileSpaceLocalData(SeenKey, latest);
        _seen.Value = latest;
    }

    /// <summary>The page that shows them.</summary>
    public Page MakePage(ClanServices services) => AskFirst ? new ClanJoinRequestNotificationMenu(services) : new ClanNotificationPlayersMenu(services, this);
}
