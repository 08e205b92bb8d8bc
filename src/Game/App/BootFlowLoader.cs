using Zarn.App.Boot;
using Zarn.App.Screens;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Motion;
using Zarn.Engine.Scenes;
using Zarn.Localisation;
using Zarn.Online.Errors;
using Zarn.SceneLoading;
using Zarn.UI;
using Zarn.UI.Colors;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.App;

/// <summary>The first thing on the stage: the logo, for as long as it takes to find the league and to put the game on the stage.</summary>
public sealed class BootFlowLoader : NightLook, ICover
{
    /// <summary>What a player waits for a league that starts with the game.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(25);

    /// <summary>A start that takes longer shows how far it is.</summary>
    private static readonly TimeSpan _soon = TimeSpan.FromSeconds(0.6);

    private readonly Func<Task<Uri>> _findLeague;

    /// <param name="findLeague">Gives the league's address, or starts a league first. Called again when it failed and the player wants it.</param>
    public BootFlowLoader(Func<Task<Uri>> findLeague)
    {
        _findLeague = findLeague;
        if (!Logger.Exists)
            Logger.Create();
        LocalizationDB.Init();
        ColorPalettes.Restore();
        GameplaySettingsManager.Restore();
        TextColorTags.Publish();
        Layer = OverlayLayers.Loading;
        Children = [new Box(Palette.Ink) { Place = Place.Fill() }, new Wordmark(176) { Position = new(0, 500) }];
        Add(MusicState.Intro());
    }

    Task ICover.FadeIn() => Task.CompletedTask;

    async Task ICover.FadeOut()
    {
        SceneViewerManager.Instance.Logo = null;
        await this.FadeTo(0, Motions.Screen).InRealTime().End;
        Destroy();
    }

    protected override void OnStarted()
    {
        this.PlaySfx(Sfx.LightsOn);
        Forget(StartGame());
    }

    private async Task StartGame()
    {
        GameManager game = new(await FindLeague());
        Stage.Current.Root.Children.Add(game);
        SceneViewerManager scenes = SceneViewerManager.Instance;
        scenes.Logo = this;
        await Wait.RealTime(_soon, Gone);
        if (scenes.Logo != this)
            return;
        await scenes.ShowLoadingScreen();
        scenes.Logo = null;
        Destroy();
    }

    private async Task<Uri> FindLeague()
    {
        while (true)
        {
            try
            {
                return await _findLeague().WaitAsync(_patience, Time.Provider, Gone);
            }
            catch (Exception error) when (!Gone.IsCancellationRequested)
            {
                Logger.ErrorLocal(LogCategory.BootSequence, "There is no league to play in: {0}", error);
                StartFailure failure = new(ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.Connecting))
                {
                    Description = error is IOException ? Texts.StartFailed_DataInUse : Texts.StartFailed_Description,
                };
                StartFailedScreen screen = new();
                Children.Add(screen);
                screen.Receive(failure);
                await Wait.Until(() => failure.WantsToTryAgain, Gone);
                screen.Destroy();
            }
        }
    }
}
