using Zarn.Accounts;
using Zarn.Chat;
using Zarn.Clans;
using Zarn.Game.Tests.Clans;
using Zarn.Game.Tests.Online;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Online;

namespace Zarn.Game.Tests.Chat;

/// <summary>A member of a club who talks, with a wire to the league of their own.</summary>
internal sealed class ChatMate : IDisposable
{
    public ChatMate(OnlinePlay play)
    {
        Cable = new Cable(play.League.Address);
        Mate = new ClubMate(play, Cable.Address, AddChat);
    }

    /// <summary>Somebody with whom the player of the real game talks.</summary>
    public ChatMate(Playthrough play, string name)
    {
        Cable = new Cable(play.Address);
        Mate = new ClubMate(play, name, Cable.Address, AddChat);
    }

    public Cable Cable { get; }

    public ClubMate Mate { get; }

    public IChatManager Chat { get; private set; } = null!;

    /// <summary>The messages, as this member reads them.</summary>
    public IEnumerable<string> Texts => Chat.History.Where(static line => line.Type == DataType.Message).Select(static line => line.Body);

    /// <summary>Founds a club that everybody joins, and opens its chat for all of them.</summary>
    public static void Gather(params IReadOnlyList<ChatMate> mates)
    {
        Guid club = mates[0].Mate.Do(static clans => clans.CreateClan(new ClanForm("Chat Crew", "", "ghost", "0DA8A3", true, ClanPrivacyType.Public))).Clan!.Id;
        foreach (ChatMate mate in mates.Skip(1))
            mate.Mate.Do(clans => clans.SendJoinRequest(club));
        foreach (ChatMate mate in mates)
        {
            mate.Chat.OpenChatWindow(() => 0);
            mate.Await(static chat => chat.IsHistoryLoaded.Value);
        }
    }

    public void Await(Func<IChatManager, bool> holds) => Mate.Until(() => holds(Chat));

    public void Dispose()
    {
        Mate.Dispose();
        Cable.Dispose();
    }

    private void AddChat(ClubMate mate, BasicManagers basics)
    {
        ProfileManager profiles = mate.Online.Add(new ProfileManager(mate.Online, basics.Errands, basics.Notices, basics.Cache));
        SanctionManager sanctions = mate.Online.Add(new SanctionManager(mate.Online, mate.Online.Add(new PrivilegeManager(mate.Online)), basics.Notices));
        Chat = mate.Online.Add(new ChatManager(mate.Online, basics.Switches, mate.Clans, profiles, sanctions));
    }
}
