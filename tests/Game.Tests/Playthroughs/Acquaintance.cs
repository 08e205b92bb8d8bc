using Zarn.Accounts;
using Zarn.Chat;
using Zarn.Clans;
using Zarn.Game.Tests.Chat;
using Zarn.Online;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// Another player of the league, who has mostly the player of the real game in mind: lets them in, sends them away, invites, asks, writes,
/// reports. They wait for no end of it, so that both often do something at once.
/// </summary>
internal sealed class Acquaintance : IDisposable
{
    public const string Name = "Ben4thDown";

    private static readonly string[] _sayings = ["Who starts?", "x", "🏈🏈", "<b>[NAME]", new('m', 400)];

    private readonly ChatMate _mate;
    private readonly Random _random;
    private readonly List<DueNews> _due = [];

    /// <param name="play">Where they meet.</param>
    /// <param name="device">By this the league knows them again.</param>
    /// <param name="random">Chooses what they do.</param>
    public Acquaintance(Playthrough play, Guid device, Random random)
    {
        _random = random;
        // The player may have taken the name.
        _mate = new ChatMate(play, Playthrough.Universe.Accounts.Profiles.Profile.Value?.Name == Name ? $"{Name}2" : Name, device);
        _mate.Look();
    }

    private static Guid Player => OnlineSDK.Instance.ProfileId;

    private IClanManager Clans => _mate.Mate.Clans;

    private ClanData? Clan => _mate.Mate.Clan.Clan;

    /// <summary>Does one thing that is possible just now, and says which.</summary>
    public string Act()
    {
        List<(string What, Action Do)> ideas = [.. Clan is null ? FindClan() : [.. Talk(), .. Clan.OwnerId == _mate.Mate.Id ? Lead(Clan) : [("leaves the club", () => Do(Clans.LeaveClan()))]]];
        ideas.Add(("reports the player", () => Background.Observe(_mate.Mate.Online.Get<ProfileManager>().ReportOffensiveName(Player, "Too good"))));
        (string what, Action act) = ideas[_random.Next(ideas.Count)];
        act();
        return what;
    }

    /// <summary>What the player has to be told of what was done to them. Each is given once.</summary>
    public IReadOnlyList<DueNews> TakeDue()
    {
        DueNews[] due = [.. _due];
        _due.Clear();
        return due;
    }

    /// <summary>What this player knows of clubs although the league has something else, and what both read differently in their club's chat.</summary>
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

        // Who has a lot to read already hears of nothing more before he looks.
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

    /// <param name="deed">What may be refused: the player does things too.</param>
    /// <param name="tells">What the player is told when it is done.</param>
    private void Do(Task<OnlineAsyncResult<OwnClan>> deed, TextData tells = default) => Background.Observe(Hear(deed, tells));

    private async Task Hear(Task<OnlineAsyncResult<OwnClan>> deed, TextData tells)
    {
        TimeSpan begun = Time.Real;
        if ((await deed).IsSuccess && !tells.IsNullOrEmpty)
            _due.Add(new DueNews(tells, begun, Time.Real));
    }
}

/// <summary>What the player has to be told soon.</summary>
/// <param name="Begun">Since when that can have happened.</param>
/// <param name="Done">By then it had happened.</param>
internal sealed record DueNews(TextData Words, TimeSpan Begun, TimeSpan Done);
