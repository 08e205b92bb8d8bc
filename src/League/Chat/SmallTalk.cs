using System.Globalization;
using System.Text.Json;
using Zarn.League.Clans;
using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Hosting;
using Zarn.League.Rivals;
using Zarn.League.Scores;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Chat;

/// <summary>Lets rivals talk in players' clubs: after each kick-off's events, one or two tell how theirs went.</summary>
internal sealed class SmallTalk(
    ChatRoom room, ContestBook contests, EventRankings rankings, DeckCounter decks, LeagueWorld world, LeagueClock clock, LeagueOptions options) : IContestWatcher
{
    private const string English = "en";
    private const int MostSpeakers = 2;

    /// <summary>The languages that write 24.6 and not 24,6, as the game does.</summary>
    private static readonly string[] _withPoint = [English, "es"];

    private readonly Lazy<Sentences> _sentences = new(() =>
        JsonSerializer.Deserialize<Sentences>(File.ReadAllBytes(Path.Combine(options.Content, "small-talk.json")), Json.Options)!);

    /// <summary>Rivals talk when the last event of a kick-off is ranked, which happens once, so nothing is said twice.</summary>
    public void Ended(Db db, Contest contest, Ranking ranking, bool missed)
    {
        // Events that ended while the league was closed are old news.
        if (missed || contests.Unfinished.Concat(contests.Owed).Any(other => other.Kickoff == contest.Kickoff && other.Id != contest.Id))
            return;
        Contest[] ended = [.. contests.All.Where(other => other.GroupId == contest.GroupId)];
        try
        {
            db.Attempt(() => ClanBook.All(db).Sum(clan => Talk(db, clan, ended)));
        }
        catch (Exception trouble) when (trouble is not OutOfMemoryException && !Database.IsStuck(trouble))
        {
            options.Log($"Nobody talks about {contest.DebugName}: {trouble}");
        }
    }

    /// <returns>How many rivals have said something.</returns>
    private int Talk(Db db, Clan clan, Contest[] ended)
    {
        Guid[] members = [.. ClanBook.Members(db, clan.Id).Select(member => member.ProfileId)];
        Guid[] others = [.. members.Where(member => Rival.Of(member) is not null)];
        if (others.Length == members.Length)
            return 0;
        var dice = new Dice(Dice.Seed((ulong)options.Seed, $"talk {clan.Id} {ended[0].GroupId}"));
        int speakers = dice.Between(1, MostSpeakers), said = 0;
        foreach (Guid speaker in others.OrderBy(_ => dice.Roll()))
        {
            if (said < speakers && Tell(db, clan, speaker, ended) is { } text)
            {
                room.Say(db, clan.Id, speaker, text);
                said++;
            }
        }
        return said;
    }

    /// <summary>A sentence on how the event went for a rival; null when he wasn't in one.</summary>
    private string? Tell(Db db, Clan clan, Guid manager, Contest[] ended)
    {
        foreach (Contest contest in ended)
        {
            Ranking ranking = rankings.At(db, contest, clock.Now);
            if (ranking.Of(manager) is not { } deck || rankings.LineupOf(db, contest, manager) is not { } lineup)
                continue;
            int best = decks.Count(contest, lineup, clock.Now, deck.Position).CardScores.MaxBy(card => card.TotalScore)!.HashCode;
            Guid athlete = lineup.Cards.First(card => card.HashCode == best).Face.Athlete;
            Dictionary<string, string[]> fitting = deck.Position * 2 <= ranking.All.Count ? _sentences.Value.Well : _sentences.Value.Badly;
            string language = fitting.ContainsKey(clan.Language) ? clan.Language : English;
            string points = deck.Score.ToString("0.0", CultureInfo.InvariantCulture);
            return Next(db, clan, fitting[language])
                .Replace("{points}", _withPoint.Contains(language) ? points : points.Replace('.', ','), StringComparison.Ordinal)
                .Replace("{place}", $"{deck.Position}", StringComparison.Ordinal)
                .Replace("{athlete}", world.Athlete(athlete).Name, StringComparison.Ordinal);
        }
        return null;
    }

    /// <summary>Takes the sentences in an order of the club's own, so that none comes again soon.</summary>
    private string Next(Db db, Clan clan, string[] sentences)
    {
        var dice = new Dice(Dice.Seed((ulong)options.Seed, $"sentences {clan.Id}"));
        return sentences.OrderBy(_ => dice.Roll()).ElementAt(ChatBook.Newest(db, clan.Id) % sentences.Length);
    }

    /// <summary>By language: sentences for an event that went well, and for one that went badly.</summary>
    private sealed record Sentences(Dictionary<string, string[]> Well, Dictionary<string, string[]> Badly);
}
