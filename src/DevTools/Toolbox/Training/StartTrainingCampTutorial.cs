using Zarn.Ftue.Tutorials;
using Zarn.UI.Overlays;

namespace Zarn.DevTools.Toolbox.Training;

/// <summary>Asks a new player whether he wants to start the training camp. The result is his answer.</summary>
/// <param name="screen">The screen below the question.</param>
public sealed class StartTrainingCampTutorial(Element screen) : FtueTutorial<bool>("Start Training Camp")
{
    protected override async Task<bool> Run()
    {
        SetStep("Start Training Camp Panel");
        bool starts = await new GenericModalPopup(Texts.Camp_Offer_Title, Texts.Camp_Offer_Description)
            .AddConfirmAction(Texts.Camp_Offer_Start)
            .AddCancelAction(Texts.Button_Later)
            .Ask(screen);
        SetStep(starts ? "Finish Tutorial" : "Skip Training Camp");
        IsSkipped = !starts;
        return starts;
    }
}
