using Zarn.Accounts;
using Zarn.Chat;
using Zarn.Clans;
using Zarn.Game.Tests.Clans;
using Zarn.Game.Tests.Online;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Online;

namespace Zarn.Game.Tests.Chat;

/// <summary>A member of a club who chats, with a connection to the league that can be cut.</summary>
internal sealed class ChatMate : IDisposable
{
    /// <summary>A club that anybody can join.</summary>
    public static readonly ClanForm Clan = new("Chat Crew", "", "ghost", "0DA8A3", true, ClanPrivacyType.Public);

    public ChatMate(OnlinePlay play)
    {
        Cable = new Cable(play.League.Address);
        Mate = new ClanMate(play, Cable.Address, AddChat);
    }

    /// <summary>A member with whom the player of the real game chats, see <see cref="ClanMate"/>.</summary>
    public ChatMate(Playthrough play, string name, Guid? device = null)
    {
        Cable = new Cable(play.Address);
        Mate = new ClanMate(play, name, Cable.Address, AddChat, device);
    }

    public Cable Cable { get; }

    public ClanMate Mate { get; }

    public IChatManager Chat { get; private set; } = null!;

    /// <summary>How many lines the member has scrolled up.</summary>
    public int ScrolledUp { get; set; }

    /// <summary>The texts of all messages, in this member's order.</summary>
    public IEnumerable<string> Texts => Chat.History.Where(static line => line.Type == DataType.Message).Select(static line => line.Body);

    /// <summary>Founds a club, lets all members join, and opens the chat for each.</summary>
    public static void Gather(params IReadOnlyList<ChatMate> mates)
    {
        Guid clan = mates[0].Mate.Do(static clans => clans.CreateClan(Clan)).Clan!.Id;
        foreach (ChatMate mate in mates.Skip(1))
            mate.Mate.Do(clans => clans.SendJoinRequest(clan));
        foreach (ChatMate mate in mates)
        {
            mate.Look();
            mate.Await(static chat => chat.IsHistoryLoaded.Value);
        }
    }

    /// <summary>Opens the chat, with a few lines visible.</summary>
    public void Look() => Chat.OpenChatWindow(() => Math.Max(Chat.History.Count - 10 - ScrolledUp, 0));

    /// <summary>Scrolls up towards the first line, and tells whether so many lines are loaded. The marker for unread messages is none.</summary>
    public bool HasReadAll(int lines)
    {
        if (Chat.HasOlderMessages)
            Background.Observe(Chat.LoadOlderMessages());
        return Chat.History.Count(static line => line.Type != DataType.UnreadMessage) >= lines;
    }

    public void Await(Func<IChatManager, bool> holds) => Mate.Until(() => holds(Chat));

    public void Dispose()
    {
        Mate.Dispose();
        Cable.Dispose();
    }

    private void AddChat(ClanMate mate, BasicManagers basics)
    {
        ProfileManager profiles = mate.Online.Add(new ProfileManager(mate.Online, basics.Errands, basics.Notices, basics.Cache));
        SanctionManager sanctions = mate.Online.Add(new SanctionManager(mate.Online, mate.Online.Add(new PrivilegeManager(mate.Online)), basics.Notices));
        Chat = mate.Online.Add(new ChatManager(mate.Online, basics.Switches, mate.Clans, profiles, sanctions));
    }
}
