using Zarn.League.Claims;
using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Hosting;
using Zarn.League.Lineups;
using Zarn.League.Scores;
using Zarn.League.Storage;

namespace Zarn.League.Live;

/// <summary>
/// Works out every message of the live channel, old and new, from games and line-ups. The numbers are the same every time, so no
/// message has to be kept, and none is lost when the league restarts.
/// </summary>
internal sealed class LiveArchive(
    ContestBook contests, LeagueSeason season, GamePlays games, DeckCounter decks, EventRankings rankings)
{
    /// <summary>The event that a subject is about; null when there is none.</summary>
    public Contest? ContestOf(Db db, LiveSubject subject) => subject.Kind switch
    {
        LiveTopicKind.Plays => contests.Find(subject.Id),
        LiveTopicKind.Deck => LineupBook.Find(db, subject.Id) is { } lineup ? contests.Find(lineup.EventId) : null,
        _ => null,
    };

    public IReadOnlyList<TimedPlay> Plays(Contest contest) => games.Of([.. contest.Games.Select(game => game.Id)]);

    /// <summary>How many messages there have been by now.</summary>
    public long Count(Db db, LiveSubject subject, DateTime now) => Numbered(db, subject, now).Count;

    /// <summary>Messages after a number, up to now.</summary>
    public List<LiveMessage> Since(Db db, LiveSubject subject, long number, DateTime now) =>
        [.. Numbered(db, subject, now).Skip((int)number)];

    /// <summary>What a client is sent when it begins to listen: the newest message, or the newest of each game.</summary>
    public List<LiveMessage> Newest(Db db, LiveSubject subject, DateTime now)
    {
        Messages all = Numbered(db, subject, now);
        return subject.Kind switch
        {
            LiveTopicKind.Plays => [.. all.Plays.Index().GroupBy(play => play.Item.GameKey, (_, plays) => all.At(plays.Last().Index))],
            LiveTopicKind.Deck when all.Count > 0 => [all.At((int)all.Count - 1)],
            _ => [],
        };
    }

    private Messages Numbered(Db db, LiveSubject subject, DateTime now)
    {
        if (subject.Kind == LiveTopicKind.Claims)
            return new Messages(ClaimCalls.Count(db, subject.Id), [], _ => "{}");
        if (ContestOf(db, subject) is not { } contest)
            return new Messages(0, [], _ => "");
        IReadOnlyList<TimedPlay> plays = Plays(contest);
        if (subject.Kind == LiveTopicKind.Plays)
        {
            TimedPlay[] told = [.. plays.Take(GamePlays.Told(plays, now))];
            return new Messages(told.Length, told, play => Json.Text(new { GameId = play.GameKey, play.Play }));
        }
        Lineup lineup = LineupBook.Find(db, subject.Id)!;
        TimedPlay[] concerned = Concerning(lineup, [.. plays.Take(GamePlays.Told(plays, now - ScoresArea.Delay))]);
        return new Messages(concerned.Length, concerned, play =>
            Json.Text(decks.Count(contest, lineup, play.At, rankings.At(db, contest, play.At).Of(lineup.ProfileId)?.Position ?? 0)));
    }

    /// <summary>Plays after which the line-up's score is told: it has changed, an effect has begun, or a game is over.</summary>
    private TimedPlay[] Concerning(Lineup lineup, TimedPlay[] plays)
    {
        HashSet<Guid> athletes = [.. lineup.Cards.Select(card => card.Face.Athlete)];
        IEnumerable<(string Game, DateTime Start)> effects =
            lineup.Modifiers.Select(one => (one.GameId, one.Start)).Concat(lineup.Boosters.Select(one => (one.GameId, one.Start)));
        var starts = new HashSet<TimedPlay?>(effects.Select(effect => Start(effect.Game, effect.Start)), ReferenceEqualityComparer.Instance);
        // A correction may take back what the play before it had earned, so it counts when that play did.
        Dictionary<string, (double Sequence, bool Concerned)> last = [];
        List<TimedPlay> concerned = [];
        foreach (TimedPlay play in plays)
        {
            bool scored = play.Scored.Any(action => athletes.Contains(action.AthleteId));
            bool corrects = last.TryGetValue(play.GameKey, out (double Sequence, bool Concerned) before) && before.Sequence == play.Play.PlaySeq && before.Concerned;
            if (scored || corrects || play.Play.PlayType == PlayType.EndGame || starts.Contains(play))
                concerned.Add(play);
            last[play.GameKey] = (play.Play.PlaySeq, scored);
        }
        return [.. concerned];
    }

    private TimedPlay? Start(string game, DateTime start)
    {
        long second = new DateTimeOffset(start).ToUnixTimeSeconds();
        return season.Run(game)?.Plays.FirstOrDefault(play => play.Play.PlayTime >= second);
    }

    /// <summary>A subject's messages. Each is turned into JSON only when it is asked for.</summary>
    private sealed record Messages(long Count, TimedPlay[] Plays, Func<TimedPlay, string> Write)
    {
        public LiveMessage At(int index) => new(index + 1, Write(Plays.Length > 0 ? Plays[index] : null!));

        public IEnumerable<LiveMessage> Skip(int count)
        {
            for (int index = count; index < Count; index++)
                yield return At(index);
        }
    }
}

/// <param name="Number">From 1, without gaps, for each subject.</param>
/// <param name="Content">The body as JSON.</param>
internal readonly record struct LiveMessage(long Number, string Content);
