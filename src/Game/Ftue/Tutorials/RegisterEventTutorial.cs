/*
 * Leads the player from an event's details to a line-up that fills up with prepared cards, and
 * ends with free agents. Run first works on the details page, where the player chooses the rookie
 * difficulty and registers. That makes Lineup available, and the rest uses the members inherited
 * from LineupTutorial, such as Cards and Requirements. The lesson chooses the cards itself; the
 * player only reads, changes tabs and registers.
 */
using Zarn.EventScreens;
using Zarn.EventScreens.Details;
using Zarn.EventScreens.Registration;
using Zarn.Events;
using Zarn.Ftue.Scripted;
using Zarn.UI.Buttons;
using Zarn.UI.Lessons;
using Zarn.UI.Screens;
using Zarn.UI.Tabs;

namespace Zarn.Ftue.Tutorials;

/// <summary>The lesson about choosing an event that suits the player's cards, and about free agents.</summary>
internal sealed class RegisterEventTutorial(LessonPlace place) : LineupTutorial("Register Event Tutorial", place, FtueGameConfiguration.ReadDifficulties, "registration-cards")
{
    /// <summary>
    /// The tabs' menu indexes are one higher than the enum values: a value of 0 belongs to tab 1.
    /// The same holds for the card views below.
    /// </summary>
    private const int Exhibition = (int)ZarnEventType.Exhibition + 1, Rookie = (int)ZarnEventType.Rookie + 1;

    private const int MyCards = (int)CardSelectionView.Collection + 1, FreeAgents = (int)CardSelectionView.FreeAgent + 1;

    /// <summary>
    /// _page must stay first, because the finders after it, here and below, take it as an argument
    /// when the fields are set.
    /// </summary>
    private static readonly Func<Element?> _page = Piece.Of<EventDetails>(), _difficulties = Piece.On<SegmentedTabs>(_page), _targets = Piece.On<ScoreTargetPanel>(_page);

    private static readonly Func<Element?> _limits = Piece.On<ThreeColumns>(_page), _rules = Piece.On<LineupRules>(_page);

    protected override async Task<DrillResult?> Run()
    {
        SetStep("Register Event Startup Panel");
        await Guide.Explain(new Saying(Texts.Drill_Event_Description) { Title = Texts.Drill_Event_Title });

        SetStep("Display Event Details");
        // Needs at least one available event in the data. Saving a line-up does nothing here, and
        // the page isn't awaited, so that the lesson can go on over it.
        Forget(Pages.Open(new EventDetails(Data.Events.AvailableEvents.Value[0], Data.EventScreens) { LineupSaved = static (_, _) => { } }));
        // For newcomers the page opens on the difficulty that they are asked to press.
        ((SegmentedTab?)Tab(_difficulties, Exhibition)())?.Click();
        await Pause();

        SetStep("Display Event Modes");
        await Guide.Explain(new Saying(Texts.Drill_Event_Modes, _difficulties));

        SetStep("Select Rookie Mode");
        // One finder serves as the element to press and in the condition that ends the step, so
        // both mean the same tab.
        Func<Element?> rookie = Tab(_difficulties, Rookie);
        await Guide.AskFor(new Saying(Texts.Drill_Event_Rookie, _limits, _rules, _targets), rookie, () => IsChosen(rookie));
        await Pause();

        SetStep("Rookie Mode Conditions");
        await Guide.Explain(new Saying(Texts.Drill_Event_Rules, _limits, _rules));

        SetStep("Score Targets");
        await Guide.Explain(new Saying(Texts.Drill_Event_Targets, _targets));

        SetStep("Click On Register");
        // The step ends when the line-up exists, not at the press itself, because everything after
        // it works on that line-up.
        await Guide.AskFor(new Saying(Texts.Drill_Event_Register), Piece.On<Button>(Piece.On<FootButtons>(_page)), static () => Lineup is not null);

        SetStep("Event Registration");
        await Pause();
        // Finders too, so they look for the tabs at each call. The lesson presses the first one
        // itself, so that the player's own cards are shown whatever view was open.
        Func<Element?> myCards = Tab(Cards, MyCards), freeAgents = Tab(Cards, FreeAgents);
        ((SegmentedTab?)myCards())?.Click();

        SetStep("My Roster");
        await Guide.Explain(new Saying(Texts.Drill_MyCards_Description, Cards) { Title = Texts.Drill_MyCards_Title });

        // The same key goes to the base class above; keep the two equal.
        IReadOnlyList<Guid> cards = FtueGameConfiguration.ReadIds("registration-cards");
        for (int i = 0; i < cards.Count; i++)
        {
            SetStep($"Select Player {i + 1}");
            Choose(cards[i]);
            await Pause();
            // Only the first card is followed by the talk about salary. With three ids the steps
            // are Select Player 1, Player Salary Information, Select Player 2 and Select Player 3.
            if (i > 0)
                continue;
            // The salary panel has something to show only once the line-up holds a card.
            SetStep("Player Salary Information");
            await Guide.Explain(new Saying(Texts.Drill_MyCards_Salary, EntryOf(cards[0]), Requirements));
        }

        SetStep("No More Cards");
        await Guide.Explain(new Saying(Texts.Drill_MyCards_NoMore, Field, Requirements));

        SetStep("Click On Free Agent");
        // Here the player must change the view himself, and the lesson waits until the tab is
        // active.
        await Guide.AskFor(new Saying(Texts.Drill_FreeAgents_Press), freeAgents, () => IsChosen(freeAgents));

        SetStep("Free Agent Info");
        await Guide.Explain(new Saying(Texts.Drill_FreeAgents_Description, Cards) { Title = Texts.Drill_FreeAgents_Title });

        SetStep("Free Agent Info 2");
        await Guide.Explain(new Saying(Texts.Drill_FreeAgents_NoBooster, Cards));

        SetStep("Free Agent Salary Cap");
        await Guide.Explain(new Saying(Texts.Drill_FreeAgents_SalaryCap, Requirements));

        SetStep("End Panel");
        return new DrillResult(Texts.Drill_Event_Reward);
    }

    private static Func<Element?> Tab(Func<Element?> around, int index) => Piece.On<SegmentedTab>(around, tab => tab.MenuIndex == index);

    /// <summary>
    /// False while the tab can't be found, so a step that waits for it goes on waiting.
    /// </summary>
    private static bool IsChosen(Func<Element?> tab) => tab() is SegmentedTab { IsActive: true };
}
