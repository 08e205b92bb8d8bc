using System.Collections.Concurrent;
using Microsoft.Extensions.Hosting;
using Zarn.League.Claims;
using Zarn.League.Events;
using Zarn.League.Games;
using Zarn.League.Hosting;
using Zarn.League.Scores;
using Zarn.League.Storage;

namespace Zarn.League.Live;

/// <summary>Sends plays and scores to the clients that listen, when their time comes.</summary>
internal sealed class LiveFeed : BackgroundService
{
    /// <summary>How long to wait before trying again after a failure.</summary>
    private static readonly TimeSpan _rest = TimeSpan.FromSeconds(1);

    /// <summary>How many subjects a player can name on all connections: enough at once for full connections, then some every second.</summary>
    public Allowance Pace { get; }

    /// <summary>
    /// What has been said of an old event takes long to work out. Each address hears of one subject after the other. The time isn't
    /// charged: who has missed much would be hung up on, again and again.
    /// </summary>
    public Turns Histories { get; } = new();

    private readonly ConcurrentDictionary<string, LiveTopic> _topics = new();
    private readonly ConcurrentQueue<Guid> _called = new();
    private readonly Bell _changed = new();
    private readonly SemaphoreSlim _turn = new(1, 1);
    private readonly Database _database;
    private readonly LiveArchive _archive;
    private readonly LeagueSeason _season;
    private readonly LeagueClock _clock;
    private readonly LeagueOptions _options;
    private DateTime _published = DateTime.UnixEpoch;

    public LiveFeed(Database database, LiveArchive archive, LeagueSeason season, ClaimCalls calls, LeagueClock clock, LeagueOptions options)
    {
        (_database, _archive, _season, _clock, _options) = (database, archive, season, clock, options);
        Pace = new Allowance(options.LiveSubjects * 2, TimeSpan.FromSeconds(10) / options.LiveSubjects);
        calls.Called += profile =>
        {
            _called.Enqueue(profile);
            _changed.Ring();
        };
    }

    /// <param name="after">The last message that the listener has heard, on an earlier connection.</param>
    public void Subscribe(LiveConnection listener, string name, LiveSubject subject, long? after)
    {
        _database.Read(db =>
        {
            LiveTopic topic;
            while (!(topic = Topic()).Add(db, listener, after))
                _topics.TryRemove(new(name, topic));
            return topic;

            LiveTopic Topic() => _topics.GetOrAdd(name, _ => new LiveTopic(name, subject, _archive.ContestOf(db, subject), _archive, _clock));
        });
        _changed.Ring();
    }

    public void Unsubscribe(LiveConnection listener, string name)
    {
        if (_topics.TryGetValue(name, out LiveTopic? topic) && topic.Remove(listener))
            _topics.TryRemove(new(name, topic));
    }

    /// <summary>Sends what was held back while the listener was paused: first the plays, then the scores.</summary>
    public void Resume(LiveConnection listener, IEnumerable<string> names) => _database.Read(db =>
    {
        foreach (LiveTopic topic in names.Select(name => _topics.GetValueOrDefault(name)).OfType<LiveTopic>().OrderBy(topic => topic.Subject.Kind))
            topic.Resume(db, listener);
        return true;
    });

    /// <summary>Sends everything that is due by now: first the plays, then the scores.</summary>
    public async Task Publish()
    {
        await _turn.WaitAsync();
        try
        {
            DateTime before = _published, now = _clock.Now;
            LiveTopic[] topics = [.. _topics.Values];
            Contest[] contests = [.. topics.Select(topic => topic.Contest).OfType<Contest>().Distinct()];
            if (contests.Length > 0)
                // The season's results first: a client that hears of a game's end may ask for them at once.
                await _season.PlayUntil(now);
            HashSet<Contest> played = [.. contests.Where(contest => AnyTold(contest, before, now))];
            HashSet<Contest> scored = [.. contests.Where(contest => AnyTold(contest, before - ScoresArea.Delay, now - ScoresArea.Delay))];
            Publish(topics.Where(topic => topic.Subject.Kind == LiveTopicKind.Plays && played.Contains(topic.Contest!)));
            Publish(topics.Where(topic => topic.Subject.Kind == LiveTopicKind.Deck && scored.Contains(topic.Contest!)));
            while (_called.TryDequeue(out Guid profile))
                Publish(topics.Where(topic => topic.Subject == new LiveSubject(LiveTopicKind.Claims, profile)));
            // Set last: when something above fails, these messages are due again the next time. Else nobody would hear of a game's end.
            _published = now;
        }
        finally
        {
            _turn.Release();
        }
    }

    public override void Dispose()
    {
        _turn.Dispose();
        base.Dispose();
    }

    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        while (true)
        {
            Task changed = _changed.Next, season = _season.Changed.Next;
            DateTime next;
            try
            {
                await Publish();
                next = NextDue();
            }
            catch (Exception trouble)
            {
                _options.Log($"A message of the live channel is late: {trouble}");
                next = _clock.Now + _rest;
            }
            await _clock.WaitUntil(next, stoppingToken, changed, season);
        }
    }

    private void Publish(IEnumerable<LiveTopic> topics) => Parallel.ForEach(topics, topic => _database.Read(db =>
    {
        topic.Publish(db);
        return true;
    }));

    private bool AnyTold(Contest contest, DateTime from, DateTime to)
    {
        IReadOnlyList<TimedPlay> plays = _archive.Plays(contest);
        return GamePlays.Told(plays, to) > GamePlays.Told(plays, from);
    }

    /// <summary>When the next play or score of a watched event comes.</summary>
    private DateTime NextDue()
    {
        DateTime next = DateTime.MaxValue;
        foreach (Contest contest in _topics.Values.Select(topic => topic.Contest).OfType<Contest>().Distinct())
        {
            IReadOnlyList<TimedPlay> plays = _archive.Plays(contest);
            if (plays.Count == 0 && contest.Kickoff > _published)
                next = Earlier(contest.Kickoff);
            if (plays.ElementAtOrDefault(GamePlays.Told(plays, _published)) is { } play)
                next = Earlier(play.At);
            if (plays.ElementAtOrDefault(GamePlays.Told(plays, _published - ScoresArea.Delay)) is { } scored)
                next = Earlier(scored.At + ScoresArea.Delay);
        }
        return next;

        DateTime Earlier(DateTime moment) => moment < next ? moment : next;
    }
}
