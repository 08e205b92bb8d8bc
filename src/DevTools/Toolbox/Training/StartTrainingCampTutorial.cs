using Zarn.Ftue.Tutorials;
using Zarn.UI.Overlays;

namespace Zarn.DevTools.Toolbox.Training;

/// <summary>Asks a newcomer whether he wants to go to the training camp: true when he does.</summary>
/// <param name="screen">What it lies over.</param>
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
