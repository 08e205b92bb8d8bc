using Zarn.App.Menu;
using Zarn.App.Screens;
using Zarn.Engine.Devices;
using Zarn.Online.Errors;
using Zarn.SceneLoading;
using Zarn.Storage;
using Zarn.UI.Sounds;

namespace Zarn.App;

/// <summary>The first thing on the stage: turns the lights of the stadium on, finds the league, and puts the game on the stage.</summary>
public sealed class BootFlowLoader : Element
{
    /// <summary>How long the player waits for a league that starts together with the game, before the start counts as failed.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(25);

    private readonly Func<Task<FoundLeague>> _findLeague;
    private readonly TaskCompletionSource _leaguePlays = new();

    /// <param name="findLeague">Finds the league or starts one, always at the same address. Called again when it failed and the player wants it.</param>
    public BootFlowLoader(Func<Task<FoundLeague>> findLeague)
    {
        _findLeague = findLeague;
        if (!Logger.Exists)
            Logger.Create();
        LocalizationDB.Init();
        ColorPalettes.Restore();
        Obey(GameplaySettingsManager.SoundFX, "SfxVolume");
        Obey(GameplaySettingsManager.Music, "MusicVolume");
        TextColorTags.Publish();
        SceneViewerManager.Create();
        SceneViewerManager.Instance.Build = SceneBuilders.Build;
        Add(MusicState.Intro());
    }

    /// <summary>Turns a volume with its setting, from before the first sound on. The stage's root follows it, because nothing covers that.</summary>
    private static void Obey(Setting setting, string volume) =>
        Stage.Current.Root.Follow(setting, isOn => Stage.Current.Sounds?.SetParameter(volume, isOn ? 100 : 0));

    protected override void OnStarted()
    {
        this.PlaySfx(Sfx.LightsOn);
        SceneViewerManager.Instance.Begin();
        Forget(StartGame());
    }

    private async Task StartGame()
    {
        while (true)
        {
            try
            {
                FoundLeague league = await _findLeague();
                // The game's services take as long to start as the league does, so both start at once.
                if (GameManager.Instance is null)
                    Stage.Current.Root.Children.Add(new GameManager(league with { Ready = _leaguePlays.Task }));
                await league.Ready.WaitAsync(_patience, Time.Provider, Gone);
                _leaguePlays.SetResult();
                Destroy();
                return;
            }
            catch (Exception error) when (!Gone.IsCancellationRequested)
            {
                await OfferAnotherTry(error);
            }
        }
    }

    private async Task OfferAnotherTry(Exception error)
    {
        Logger.WarningLocal(LogCategory.BootSequence, "There is no league to play in: {0}", error is GameHangsException ? error.Message : error);
        StartFailure failure = new(ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.Connecting))
        {
            Description = Explain(error),
            Remedy = error is GameHangsException ? Texts.StartFailed_EndOther : Texts.Button_TryAgain,
        };
        await SceneViewerManager.Instance.LoadScene(Scenes.StartFailed, failure);
        await Wait.Until(() => failure.WantsToTryAgain, Gone);
        Forget(SceneViewerManager.Instance.ShowLoadingScreen());
        if (error is GameHangsException hanging)
            await Task.Run(hanging.End);
    }

    private static TextData Explain(Exception error) => (Folders.Room, error) switch
    {
        (Room.None, _) => Texts.StartFailed_DiskFull,
        (Room.Forbidden, _) or (_, UnauthorizedAccessException) => Texts.StartFailed_NoAccess,
        (_, GameHangsException) => Texts.StartFailed_OtherHangs,
        (_, IOException) => Texts.StartFailed_DataInUse,
        _ => Texts.StartFailed_Description,
    };
}
