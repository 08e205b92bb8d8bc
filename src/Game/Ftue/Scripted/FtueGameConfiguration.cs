using Zarn.Core.Json;
using Zarn.Engine.Devices;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.Store.Cards;

namespace Zarn.Ftue.Scripted;

/// <summary>Reads the data of the lessons from content/training. It is read anew for each lesson, because a lesson changes its data.</summary>
/// <param name="createCard">Finds a card in the catalog.</param>
internal sealed class FtueGameConfiguration(Func<Guid, CardValue?> createCard)
{
    private const float UsualTimeBetweenPlay = 4;

    private static readonly string[] _difficulties = ["exhibition", "rookie", "pro", "all-star"];

    private static readonly TimeSpan _sinceKickoff = TimeSpan.FromHours(2.5), _registrationOpens = TimeSpan.FromDays(5);

    /// <summary>How far away the kick-off of a lesson's event always is.</summary>
    private static readonly TimeSpan _untilKickoff = TimeSpan.FromHours(66.5);

    static FtueGameConfiguration() => Statics.OnReset(static () => TimeBetweenPlay = UsualTimeBetweenPlay);

    /// <summary>Seconds from play to play in the match that runs by itself.</summary>
    public static float TimeBetweenPlay { get; set; } = UsualTimeBetweenPlay;

    /// <summary>The plays of the training match: the last quarter of a game.</summary>
    public static IReadOnlyList<EventPlayData> ReadPlays() => Read<List<EventPlayData>>("match-plays");

    /// <summary>The modifiers of the training match.</summary>
    public static FreeModifierConfig ReadModifiers() => Read<FreeModifierConfig>("match-modifiers");

    /// <summary>The event of the training match, live and with the player's line-up.</summary>
    public ZarnEvent ReadMatch(GameplayScheduleManager games)
    {
        games.Add(Move(Read<Schedule>("match-schedule"), -_sinceKickoff), ScheduleStatus.Live);
        ZarnEvent read = ReadEvent("match-event", games), match = read with { Rules = read.Rules with { Positions = [] } };
        EventLineup lineup = Read<EventLineup>("match-lineup");
        match.Lineup = lineup with { ActiveSlots = [.. lineup.ActiveSlots.Select(WithCard)], BenchedSlots = [.. lineup.BenchedSlots.Select(WithCard)] };
        return match;
    }

    /// <summary>The same event before its kick-off, without a line-up.</summary>
    public static ZarnEvent ReadMatchToCome(GameplayScheduleManager games)
    {
        games.Add(Move(Read<Schedule>("match-schedule"), _untilKickoff), ScheduleStatus.Upcoming);
        return ReadEvent("match-event", games);
    }

    /// <summary>An event in all four difficulties, the easiest first. As in a real one, the harder ones need cards that the player doesn't have.</summary>
    public static IReadOnlyList<ZarnEvent> ReadDifficulties(GameplayScheduleManager games)
    {
        games.Add(Move(Read<Schedule>("registration-schedule"), _untilKickoff), ScheduleStatus.Upcoming);
        return [.. _difficulties.Select(difficulty => ReadEvent($"registration-{difficulty}", games) with { IsOpenToAll = false })];
    }

    /// <summary>Moves the kick-offs after the league's clock has jumped, so that they are as far away as before.</summary>
    public static void Postpone(GameplayScheduleManager games)
    {
        foreach (GameplaySchedule game in games.GameplayScheduleDictionary.Values.Where(static game => game.Status == ScheduleStatus.Upcoming))
            Move(game.Schedule, _untilKickoff);
    }

    /// <summary>Reads the ids of the cards that a lesson uses.</summary>
    public static IReadOnlyList<Guid> ReadIds(string file) => Read<List<Guid>>(file);

    /// <summary>Reads such cards from the catalog.</summary>
    public IReadOnlyList<CardValue> ReadCards(string file) => [.. ReadIds(file).Select(createCard).OfType<CardValue>()];

    /// <summary>Reads the cards of a collection, with their number of copies.</summary>
    public IReadOnlyList<CardValue> ReadCollection(string file) =>
        [.. Read<List<FakeCollectionData>>(file).Select(entry => createCard(entry.Id) is { } card ? card with { Quantity = entry.Quantity } : null).OfType<CardValue>()];

    private static Schedule Move(Schedule game, TimeSpan untilKickoff)
    {
        game.Date = game.DateTime = game.DateTimeUTC = TimeUtils.ServerTime() + untilKickoff;
        return game;
    }

    private static ZarnEvent ReadEvent(string file, GameplayScheduleManager games)
    {
        DateTime now = TimeUtils.ServerTime();
        ZarnEvent read = Read<ZarnEvent>(file) with { OwnName = Texts.Camp_TrainingMatch, IsOpenToAll = true, SeasonGames = games, Dates = new Dates(new Period(now - _registrationOpens, now + _registrationOpens), null) };
        read.RefreshEventStatus();
        return read;
    }

    private static T Read<T>(string file) => JsonHelper.ParseJson<T>(File.ReadAllText(Path.Combine(Folders.Content, "training", $"{file}.json")))!;

    private LineupPlayer WithCard(LineupPlayer slot) => slot with { CardValue = createCard(slot.CardId) };

    private readonly record struct FakeCollectionData(Guid Id, int Quantity);
}
