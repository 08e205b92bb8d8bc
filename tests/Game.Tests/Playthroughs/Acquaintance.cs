using Zarn.Accounts;
using Zarn.Chat;
using Zarn.Clans;
using Zarn.Game.Tests.Chat;
using Zarn.Online;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// Another player of the league, who mostly deals with the player of the real game: lets them into the club, removes, invites, asks, writes,
/// reports. They don't wait for the results, so that both players often act at the same time.
/// </summary>
internal sealed class Acquaintance : IDisposable
{
    public const string Name = "Ben4thDown";

    private static readonly string[] _sayings = ["Who starts?", "x", "🏈🏈", "<b>[NAME]", new('m', 400)];

    private readonly ChatMate _mate;
    private readonly Random _random;
    private readonly List<DueNews> _due = [];

    /// <param name="play">The real game.</param>
    /// <param name="device">The device by which the league recognises this player.</param>
    /// <param name="random">Chooses the actions.</param>
    public Acquaintance(Playthrough play, Guid device, Random random)
    {
        _random = random;
        // The player of the real game may have taken the name.
        _mate = new ChatMate(play, Playthrough.Universe.Accounts.Profiles.Profile.Value?.Name == Name ? $"{Name}2" : Name, device);
        _mate.Look();
    }

    private static Guid Player => OnlineSDK.Instance.ProfileId;

    private IClanManager Clans => _mate.Mate.Clans;

    private ClanData? Clan => _mate.Mate.Clan.Clan;

    /// <summary>Carries out a random action that is possible now, and describes it.</summary>
    public string Act()
    {
        List<(string What, Action Do)> ideas = [.. Clan is null ? FindClan() : [.. Talk(), .. Clan.OwnerId == _mate.Mate.Id ? Lead(Clan) : [("leaves the club", () => Do(Clans.LeaveClan()))]]];
        ideas.Add(("reports the player", () => Background.Observe(_mate.Mate.Online.Get<ProfileManager>().ReportOffensiveName(Player, "Too good"))));
        (string what, Action act) = ideas[_random.Next(ideas.Count)];
        act();
        return what;
    }

    /// <summary>The notices that the player must get about actions of this one. Each is returned once.</summary>
    public IReadOnlyList<DueNews> TakeDue()
    {
        DueNews[] due = [.. _due];
        _due.Clear();
        return due;
    }

    /// <summary>A difference between this client's clubs and the league's, or between both players' chats; null for none.</summary>
    public string? FindDifference(Playthrough play)
    {
        string clans = string.Join('\n', ClanBooks.CompareClan(play, _mate.Mate.Online, Clans));
        return clans.Length > 0 ? $"{Name}: {clans}" : FindOtherWords();
    }

    public void Dispose() => _mate.Dispose();

    private string? FindOtherWords()
    {
        IChatManager players = Playthrough.Universe.Chat.Chat;
        if (Clan is not { } clan || Playthrough.Universe.Clans.Clans.Clan.Value.Clan?.Id != clan.Id || !Follows(players) || !Follows(_mate.Chat))
            return null;
        string[] there = [.. Read(_mate.Chat)], here = [.. Read(players)];
        int common = Math.Min(there.Length, here.Length);
        return there[^common..].Order().SequenceEqual(here[^common..].Order()) ? null : $"The player reads\n{string.Join('\n', here)}\nand {Name}\n{string.Join('\n', there)}";

        // If there are many unread messages, the client gets no new ones before the chat is opened.
        static bool Follows(IChatManager chat) => chat is { State.Value: ChatConnectionState.Open, IsHistoryLoaded.Value: true };

        static IEnumerable<string> Read(IChatManager chat) => chat.History.Where(static line => line.Type == DataType.Message).Select(static line => line.Body);
    }

    private IEnumerable<(string, Action)> FindClan()
    {
        yield return ("founds a club", () => Do(Clans.CreateClan(new ClanForm($"Crew {_random.Next(100_000)}", "", "ghost", "0DA8A3", true, (ClanPrivacyType)_random.Next(3)))));
        if (Playthrough.Universe.Clans.Clans.Clan.Value.Clan is { } players)
            yield return ("asks to join the player", () => Do(Clans.SendJoinRequest(players.Id)));
        foreach (Guid clan in Clans.ProfilePendingInvitations.Value.Select(static invitation => invitation.GroupId))
            yield return ("accepts an invitation", () => Do(Clans.AcceptInvitation(clan)));
    }

    private IEnumerable<(string, Action)> Lead(ClanData clan)
    {
        foreach (Guid asking in Clans.ClanPendingJoinRequests.Value.Select(static request => request.RequesterProfileId))
        {
            yield return ("lets the player in", () => Do(Clans.AcceptJoinRequest(asking)));
            yield return ("turns the player down", () => Do(Clans.DeclineJoinRequest(asking)));
        }
        if (clan.Members.Exists(static member => member.ProfileId == Player))
        {
            yield return ("removes the player", () => Do(Clans.KickMember(Player), tells: Texts.Toast_OutOfTheClub));
            yield return ("makes the player captain", () => Do(Clans.ChangeOwner(Player), tells: Texts.Toast_YouAreCaptain));
            yield return ("deletes their club", () => Do(Clans.DeleteClan(), tells: Texts.Toast_ClubIsGone));
        }
        else
            yield return ("invites the player", () => Do(Clans.SendInvitation(Player)));
        yield return ("changes the club", () => Do(Clans.UpdateClan(new ClanForm(clan.Name, _sayings[_random.Next(2)], "sofa", "B03A2E", true, (ClanPrivacyType)_random.Next(3)))));
    }

    private IEnumerable<(string, Action)> Talk()
    {
        yield return ("writes", () => _mate.Chat.SendMessage(_sayings[_random.Next(_sayings.Length)]));
        ChatData[] lines = [.. _mate.Chat.History.Where(static line => line.Type == DataType.Message)];
        if (lines.Length > 0)
        {
            ChatData line = lines[_random.Next(lines.Length)];
            if (line.Owner)
                yield return ("takes words back", () => _mate.Chat.DeleteMessage(line));
            else
                yield return ("reacts", () => _mate.Chat.ToggleReaction(line, new ChatReactionID(_random.Next(4))));
        }
    }

    /// <param name="deed">The action. It may be refused, because the player has acted at the same time.</param>
    /// <param name="tells">The text that the player must get when it succeeds.</param>
    private void Do(Task<OnlineAsyncResult<OwnClan>> deed, TextData tells = default) => Background.Observe(Hear(deed, tells));

    private async Task Hear(Task<OnlineAsyncResult<OwnClan>> deed, TextData tells)
    {
        TimeSpan begun = Time.Real;
        if ((await deed).IsSuccess && !tells.IsNullOrEmpty)
            _due.Add(new DueNews(tells, begun, Time.Real));
    }
}

/// <summary>A notice that the player must get soon.</summary>
/// <param name="Begun">The earliest time at which it can have come.</param>
/// <param name="Done">The time at which the action had succeeded.</param>
internal sealed record DueNews(TextData Words, TimeSpan Begun, TimeSpan Done);
