using Zarn.Engine.Input;
using Zarn.Ftue;
using Zarn.Game.Tests.Playthroughs;
using Zarn.Online;
using Zarn.Store.Currencies;
using Zarn.UI.Lessons;

namespace Zarn.Game.Tests.Ftue;

/// <summary>The lessons of the training camp on the real screens, with a player who does what he is told.</summary>
public sealed class LessonTests
{
    private static readonly TimeSpan _reads = TimeSpan.FromSeconds(0.6);

    public static TheoryData<TutorialType> Lessons => [.. Drill.All.Select(static drill => drill.Kind)];

    [Theory]
    [MemberData(nameof(Lessons))]
    public void Who_does_what_he_is_told_gets_to_the_end_and_changes_nothing_of_his_own(TutorialType lesson)
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        PlayerCurrencies money = Playthrough.Universe.Store.Inventory.PlayerCurrencies.Value;
        int cards = Playthrough.Universe.Store.Inventory.CardsInInventory.Value.Count;
        FtueManager.StartSpecificTrainingCampEvent(lesson, MainMenuSubMenus.Events);
        play.Until(static () => FtueManager.Instance is not null, "the lesson doesn’t begin");
        List<string> told = Follow(play, steps: 200);
        Assert.True(told.Count > 3, $"He was told only: {string.Join(" | ", told)}");
        play.Reaches<MainMenu>();
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Level >= LogLevel.Error);
        Assert.Equal((money, cards), (Playthrough.Universe.Store.Inventory.PlayerCurrencies.Value, Playthrough.Universe.Store.Inventory.CardsInInventory.Value.Count));
        Assert.DoesNotContain(Playthrough.Universe.Events.Events.AvailableEvents.Value, static one => one.Lineup is not null);
    }

    /// <summary>Goes on, or presses what is lit, as long as the lesson lasts.</summary>
    /// <returns>What he was told.</returns>
    private static List<string> Follow(Playthrough play, int steps)
    {
        List<string> told = [];
        for (int step = 0; step < steps && FtueManager.Instance is not null; step++)
        {
            play.Run(_reads);
            string text = string.Join(' ', play.Stage.Root.FindAll<Guide>().SelectMany(static guide => guide.FindAll<Label>()).Select(static label => label.Text));
            if (text.Length > 0 && told.LastOrDefault() != text)
                told.Add(text);
            play.Press(Key.Enter);
        }
        return told;
    }
}
