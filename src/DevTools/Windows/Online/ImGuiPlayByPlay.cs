using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.DevTools.Toolbox.Words;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;
using Zarn.Store.Cards;

namespace Zarn.DevTools.Windows.Online;

/// <summary>All plays of an event's games, with the modifiers that were active.</summary>
internal sealed class ImGuiPlayByPlay : ImGuiBaseDebugWindow
{
    private const int LeastLines = 10;

    private int _selectedZarnEventIndex;

    public override string GetDebugName() => "Play By Play";

    protected override void ShowDebugUI()
    {
        ZarnEvent[] events = [.. World.Events.Events.AvailableEvents.Value.OrderBy(static one => one.GetEventName(), StringComparer.Ordinal)];
        if (events.Length == 0)
            return;
        Gui.Choice("Select Event", ref _selectedZarnEventIndex, [.. events.Select(static one => one.GetEventName())]);
        ZarnEvent selected = events[_selectedZarnEventIndex];
        Gui.Separator();
        for (int i = 0; i < selected.Games.Count; i++)
            using (Gui.Id(i))
                ShowPlayByPlayForGame(selected, selected.Games[i].Id);
    }

    private static void ShowPlayByPlayForGame(ZarnEvent zarnEvent, GameId game)
    {
        if (!Gui.Header($"{game}"))
            return;
        using Scope indent = Gui.Indent();
        using Scope pane = Gui.Pane("Play by play log", new(0, Math.Max(Gui.Available.Y, LeastLines * Gui.LineHeight)), showsBars: true);
        IReadOnlyList<EventPlayData> plays = World.Sports.Live.GetAllGamePlay(game);
        if (plays.Count == 0)
            Gui.Text("No plays received for this game", Gui.Red);
        else
            foreach ((_, string text) in plays.Select(Log).Concat(GetModifiers(zarnEvent)).OrderBy(static entry => entry.At))
                Gui.Text(text);
    }

    private static (DateTime At, string Text) Log(EventPlayData play)
    {
        DateTime at = DateTime.UnixEpoch + play.GetLastPlayTime();
        return (at, $"{at} - [{play.Play.PlayId}] - {play.Play.IsCorrection} - {play.Play.Description}");
    }

    /// <summary>The modifiers of the whole event, because the data doesn't say in which game each was active.</summary>
    private static IEnumerable<(DateTime At, string Text)> GetModifiers(ZarnEvent zarnEvent)
    {
        foreach (ModifierScores score in World.Events.Scores.GetPartialDeckScoreHistory(zarnEvent.Id)?.ModifierScores ?? [])
            if (zarnEvent.Lineup?.Modifiers.Find(one => one.ModifierHashCode == score.ModifierHashCode) is { } bought)
                yield return (bought.StartDate, $"{CardWords.FormatModifierAppliedText(bought.StartDate, FindModifier(bought.ModifierId))}");
    }

    /// <summary>A modifier that is paid for with adrenaline, or one that the player has owned.</summary>
    private static ModifierValue FindModifier(Guid id) =>
        World.Events.Config.Config.Value.FreeModifiers.Modifiers.Find(one => one.Id == id) is { } free ? ToValue(free)
        : World.Store.Cards.CreateCardFromCatalog<ModifierValue>(id) ?? new ModifierValue { Name = $"{id}" };

    private static ModifierValue ToValue(ModifierConfig free) => new() { Id = free.Id, Name = free.Name, Time = (int)free.Time, Cost = (int)free.Cost, Abilities = free.Abilities };
}
