using Zarn.Clans.Screens;
using Zarn.Storage;

namespace Zarn.Clans;

/// <summary>How many managers the captain should look at: requests to join or, where managers join without asking, new members.</summary>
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

    /// <summary>The members who have joined since the captain last looked.</summary>
    public IReadOnlyList<ClanMember> GetNewPlayers()
    {
        DateTime seen = _seen.Value ?? LiteLocalStorageManager.GetProfileSpaceLocalData(SeenKey, DateTime.MinValue);
        return clans.Clan.Value.Clan is not { } clan ? [] : [.. clan.Members.Where(member => member.ProfileId != clan.OwnerId && member.AddedAt > seen)];
    }

    /// <summary>Marks members as seen. Those who have joined meanwhile still count as new.</summary>
    public void MarkSeen(IReadOnlyList<ClanMember> members)
    {
        if (members.Count == 0)
            return;
        DateTime latest = members.Max(static member => member.AddedAt);
        LiteLocalStorageManager.SaveProfileSpaceLocalData(SeenKey, latest);
        _seen.Value = latest;
    }

    /// <summary>The page with the requests or the new members.</summary>
    public Page MakePage(ClanServices services) => AskFirst ? new ClanJoinRequestNotificationMenu(services) : new ClanNotificationPlayersMenu(services, this);
}
