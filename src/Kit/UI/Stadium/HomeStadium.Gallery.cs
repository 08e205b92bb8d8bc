/*
 * Supplies still pictures and timed strips of the stadium, and helpers that set up a screen in
 * front of it. Stills get a stadium whose progress and lights are set beforehand, whereas the menu
 * strips start from an empty element and load scenes through the shared SceneViewerManager, which
 * must be created and given its Build function before any load.
 */
using Zarn.Gallery;
using Zarn.SceneLoading;
using Zarn.UI.Overlays;

namespace Zarn.UI.Stadium;

/// <summary>Pictures of the first seconds, and of the change between scenes.</summary>
internal sealed class HomePictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("home-dark", () => new HomeStadium()),
        new("home-loading", () => Lit(0.4f)) { Then = (_, home) => ((HomeStadium)home).Explain(Texts.Loading_OpeningTheGates) },
        new("home-loading-wide", () => Lit(0.8f)) { Size = new(1440, 1920) },
        new("wide-dark", () => new HomeStadium()) { Size = Picture.WideWindow },
        new("wide-loading", () => Lit(0.4f)) { Size = Picture.WideWindow, Then = (_, home) => ((HomeStadium)home).Explain(Texts.Loading_OpeningTheGates) },
    ];

    /// <summary>
    /// In the first strip the lights come on at 0.16 and 0.32 seconds, the wordmark at 0.48 and the
    /// text at 0.64, so 1.2 seconds leave time for the text to move in.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        new("home-lights", () => new HomeStadium(), (_, home) =>
        {
            ((HomeStadium)home).TurnOn();
            ((HomeStadium)home).Explain(Texts.Loading_OpeningTheGates);
        }) { Seconds = 1.2f, HasLights = true },
        new("home-menu-comes", Scenes, (_, _) => Load(SceneLoading.Scenes.Events)) { HasLights = true },
        new("home-menu-goes", Scenes, (_, _) => Load(SceneLoading.Scenes.GameCenterScene))
        {
            Before = (_, _) => Load(SceneLoading.Scenes.Events),
            HasLights = true,
            Seconds = 0.8f,
        },
    ];

    /// <summary>A screen in front of the stadium.</summary>
    public static Element Before(Element screen) => new() { Place = Place.Fill(), Children = [Lit(0.4f), screen] };

    /// <summary>The menu, or another screen, as it moves up in front of the stadium. It takes a second to arrive.</summary>
    public static Element InScene(Func<Element> menu, Scenes scene = SceneLoading.Scenes.Events, object? data = null)
    {
        SceneViewerManager.Create();
        // Build ignores which scene is asked for, so the scene passed to Load doesn't choose the
        // screen.
        SceneViewerManager.Instance.Build = _ => menu();
        Load(scene, data);
        return new Element();
    }

    private static HomeStadium Lit(float progress)
    {
        HomeStadium home = new() { Progress = progress };
        home.TurnAllOn();
        return home;
    }

    private static Element Scenes()
    {
        SceneViewerManager.Create();
        SceneViewerManager.Instance.Build = static _ => OverlayPictures.Menu();
        return new Element();
    }

    /// <summary>
    /// Returns without awaiting the load, so callers can't rely on the scene being there
    /// afterwards.
    /// </summary>
    private static void Load(Scenes scene, object? data = null) => Background.Observe(SceneViewerManager.Instance.LoadScene(scene, data));
}
