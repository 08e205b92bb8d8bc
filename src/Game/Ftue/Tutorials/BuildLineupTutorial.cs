/*
 * Leads the player through filling and saving a line-up on a registration page with the lesson's
 * own data. Run alternates between cards and filters that the code presses itself and requests
 * that wait for the player to do the same. The conditions of these requests read the open page
 * through Shows and Holds, so the only progress kept here is isSaved, which the page's callback
 * sets.
 */
using Zarn.EventScreens.Registration;
using Zarn.Ftue.Scripted;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Buttons;
using Zarn.UI.Lessons;
using Zarn.UI.Tabs;

namespace Zarn.Ftue.Tutorials;

/// <summary>The lesson about line-ups: five athletes on the field, and others on the bench.</summary>
/// <remarks>Some steps do nothing: analytics expects them.</remarks>
internal sealed class BuildLineupTutorial(LessonPlace place)
    : LineupTutorial("Lineup Builder", place, static games => [FtueGameConfiguration.ReadMatchToCome(games)], "lineup-cards")
{
    /// <summary>
    /// Neither card may be among those the code places before its step. Holds looks at the field
    /// and the bench alike, so the request's condition would be true before the player pressed
    /// anything.
    /// </summary>
    private static readonly Guid _kicker = new("1be22f3c-f27e-2c24-39f6-b020c7f2b378"), _substitute = new("5641bd7c-036b-459f-8418-485699d5b38a");

    private static readonly TimeSpan _betweenCards = TimeSpan.FromSeconds(0.4);

    protected override async Task<DrillResult?> Run()
    {
        SetStep("Lineup Builder Startup Panel");
        await Guide.Explain(new Saying(Texts.Drill_LineUp_Description) { Title = Texts.Drill_LineUp_Title });

        SetStep("Registration Lineup");
        bool isSaved = false;
        // The page stays open through all later steps, so it isn't awaited. The last request reads
        // isSaved, which turns true only when the page reports a saved line-up.
        Forget(Pages.Open(new EventRegistration(Data.Events.AvailableEvents.Value[0], Data.EventScreens with { FreeAgents = static _ => [] }) { LineupSaved = (_, _) => isSaved = true }));
        Show(CardPosition.None);
        await Guide.Explain(new Saying(Texts.Drill_LineUp_Cards, Requirements, Cards));

        SetStep("Show Lineup Section");
        await Guide.Explain(new Saying(Texts.Drill_LineUp_Places, Field));

        SetStep("Select Lineup Section");
        SetStep("Fast-Forward Lineup Selection");
        foreach (Guid card in FtueGameConfiguration.ReadIds("lineup-active"))
        {
            // A card that isn't found in the list is passed over without an error, and its slot is
            // not filled.
            Choose(card);
            await Pause(_betweenCards);
        }
        Show(CardPosition.QB);
        await Guide.Explain(new Saying(Texts.Drill_LineUp_Quicken, Field, Requirements, Bench));

        SetStep("Filter Tutorial");
        await Guide.AskFor(new Saying(Texts.Drill_LineUp_Filter), ChipOf(CardPosition.K), static () => Shows(CardPosition.K));

        SetStep("Kicker Filter Selected");
        SetStep("Select Kicker Player");
        await Guide.AskFor(new Saying(Texts.Drill_LineUp_Kicker, Requirements, Cards), EntryOf(_kicker), static () => Holds(_kicker));

        SetStep("Start Bench Tutorial");
        foreach (Guid card in FtueGameConfiguration.ReadIds("lineup-bench"))
            Choose(card);
        await Guide.Explain(new Saying(Texts.Drill_Bench_Description, Bench) { Title = Texts.Drill_Bench_Title });

        SetStep("Select Bench Tutorial");
        await Guide.AskFor(new Saying(Texts.Drill_Bench_Filter, Bench), ChipOf(CardPosition.QB), static () => Shows(CardPosition.QB));

        SetStep("Bench");
        await Guide.AskFor(new Saying(Texts.Drill_Bench_Quarterback, Requirements, Field, Bench, Cards), EntryOf(_substitute), static () => Holds(_substitute));

        SetStep("Selected Bench Player");
        SetStep("Save Lineup Tutorial");
        await Guide.AskFor(new Saying(Texts.Drill_SaveLineUp, Requirements, Field, Bench), Piece.Of<Button>(static button => button.Text == Texts.Registration_SaveLineUp), () => isSaved);

        SetStep("End Panel");
        return new DrillResult(Texts.Drill_LineUp_Reward);
    }

    /// <summary>
    /// ChipOf only returns a finder, so it is called here to get the chip as the page is now.
    /// Without such a chip nothing happens.
    /// </summary>
    private static void Show(CardPosition position) => ((Chip?)ChipOf(position)())?.Click();
}
