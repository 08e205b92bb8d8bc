using Zarn.Engine;
using Zarn.Engine.Motion;
using Zarn.Engine.Scenes;
using Zarn.SceneLoading;

namespace Zarn.UI.Overlays;

/// <summary>
/// Covers everything while something loads. It lives for the whole run and fades in and out as often as needed; the latest
/// wish counts.
/// </summary>
public class LoadingScreen : Element, ICover
{
    private Tween? _fade;
    private Behaviour? _noWayBack;

    /// <summary>Hidden, to be filled with what it shows.</summary>
    public LoadingScreen()
    {
        Place = Place.Fill();
        Opacity = 0;
        Active = false;
        CatchesInput = true;
    }

    /// <summary>Seconds that it takes to come; it goes in less.</summary>
    public float FadeDuration { get; init; } = 1;

    /// <summary>True from the start of a fade-in to the end of a fade-out.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Covers the screens. Ends when it has, or when it was told to go meanwhile.</summary>
    public Task FadeIn()
    {
        if (Parent is null) OverlayHost.Current.Loading.Children.Add(this);
        BringToFront();
        Active = IsActive = BlocksInput = true;
        _noWayBack ??= Add(BackAction.Nothing());
        return Fade(1);
    }

    /// <summary>Uncovers them; they hear the player at once. Ends when it has, or when it was called back meanwhile.</summary>
    public Task FadeOut()
    {
        BlocksInput = false;
        if (_noWayBack is { } block) Remove(block);
        _noWayBack = null;
        return IsActive ? Fade(0) : Task.CompletedTask;
    }

    private async Task Fade(float opacity)
    {
        _fade?.Kill();
        // Half-way there it takes half the time.
        float share = Math.Abs(opacity - Opacity);
        Pace pace = new(FadeDuration * share, Eases.Linear);
        Tween fade = _fade = this.FadeTo(opacity, opacity == 0 ? pace.Leaving : pace).InRealTime();
        await Wait.Until(() => !fade.IsPlaying, Gone);
        if (fade == _fade && opacity == 0) Active = IsActive = false;
    }
}
