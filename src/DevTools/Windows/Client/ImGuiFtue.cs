/*
 * Starts the tutorial scene, a single lesson or the free training camp, and changes the pause
 * between plays. ShowDebugUI draws everything from top to bottom and stops early when the feature
 * switch is off. Opening the scene takes several frames, so OpenFtueScene runs as a background
 * task and reports to the drawing code through _openFtueClicked and _refusal.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Ftue;
using Zarn.Ftue.Scripted;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.SceneLoading;

namespace Zarn.DevTools.Windows.Client;

/// <summary>Starts the tutorial or single lessons.</summary>
internal sealed class ImGuiFtue : ImGuiBaseDebugWindow
{
    private int _newTutorialIndex;
    private float _newTimeBetweenPlay;
    /// <summary>
    /// True from the start of OpenFtueScene until its scene has loaded or the attempt has ended;
    /// the loading text depends on it.
    /// </summary>
    private bool _openFtueClicked;
    /// <summary>
    /// The error of the last inventory request. It stays on screen until a later request has been
    /// answered, and a success sets it to null.
    /// </summary>
    private Code? _refusal;

    public override string GetDebugName() => "Ftue";

    protected override void ShowDebugUI()
    {
        if (!World.Basics.Switches.GetFeatureSwitch(FeatureSwitch.Ftue))
        {
            Gui.Text("FTUE disabled by feature switch.");
            return;
        }
        Gui.Text("Ftue Info");
        Gui.Separator();
        using (Gui.Indent())
            Gui.Text($"Is In FTUE -> {FtueManager.Instance is not null}");
        Gui.Separator();
        ChooseTutorial();
        Gui.Separator();
        // Drawing can't wait for the task, so it is handed to Background instead of being awaited.
        if (Gui.Button("Open Ftue Scene"))
            Background.Observe(OpenFtueScene());
        Gui.SameLine();
        Gui.Text(_openFtueClicked ? "     Loading scene ..." : "");
        // The line is there even without a text, so that the buttons below it don't move.
        Gui.Text(_refusal?.InFull ?? "", Gui.Red);
        Gui.Separator();
        ChangePause();
        Gui.Separator();
        if (Gui.Button("Open Training Camp"))
            FtueManager.StartFreeModeTrainingCamp();
    }

    /// <summary>Chooses the current lesson. That is always the one that runs, so the chosen one is started.</summary>
    private void ChooseTutorial()
    {
        // Without a running tutorial this shows 0, the default of the enum.
        Gui.Text($"Current Ftue Tutorial Index = {(int)(FtueManager.Instance?.CurrentTutorial ?? default)}");
        Gui.Field("New Tutorial Index", ref _newTutorialIndex);
        // The cast accepts any number, so the button below is disabled unless some lesson in
        // Drill.All has this kind.
        TutorialType chosen = (TutorialType)_newTutorialIndex;
        using Scope disabled = Gui.Disabled(!Drill.All.Any(lesson => lesson.Kind == chosen));
        if (Gui.Button("Reset Tutorial Index"))
            FtueManager.StartSpecificTrainingCampEvent(chosen);
    }

    private void ChangePause()
    {
        // The label contains the current value and changes with it. ImGui takes the part from ###
        // on as the field's identity, so the field stays the same one when the value changes.
        Gui.Field($"Current Ftue Time Between Plays Override = {FtueGameConfiguration.TimeBetweenPlay}###TimeBetweenPlay", ref _newTimeBetweenPlay, step: 0.1f);
        // Zero is allowed. A negative entry stays in the field, but it can't be applied.
        bool isPossible = _newTimeBetweenPlay >= 0;
        if (!isPossible)
            Gui.Text("Time Between Plays Override can't be negative");
        using Scope disabled = Gui.Disabled(!isPossible);
        if (Gui.Button("Set TimeBetweenPlays Override"))
            FtueGameConfiguration.TimeBetweenPlay = _newTimeBetweenPlay;
    }

    /// <summary>Shows the welcome again, and leads back to the menu. Rewards that the player has had aren't given again.</summary>
    private async Task OpenFtueScene()
    {
        // The same object goes to the scene and is awaited at the end, which is how this method
        // learns that the welcome is over.
        FtueVisit welcome = new(FtueContext.Guided);
        _openFtueClicked = true;
        try
        {
            // The inventory has to arrive before the scene is loaded. On an error the method
            // returns, and the menu stays where it is.
            _refusal = (await World.Store.Inventory.RequestInventoryAsync()).Error;
            if (_refusal is not null)
                return;
            await SceneViewerManager.Instance.LoadScene(Scenes.Ftue, welcome);
        }
        finally
        {
            // Also runs after a refusal or an exception, so the loading text doesn't remain.
            _openFtueClicked = false;
        }
        await welcome.Welcomed;
        await SceneViewerManager.Instance.LoadScene(Scenes.Events);
    }
}
