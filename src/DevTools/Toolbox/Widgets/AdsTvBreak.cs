using Zarn.Engine.Pictures;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Says over a field that the game waits, and whom one sees meanwhile.</summary>
public sealed class AdsTvBreak : Panel
{
    private const float LogoWidth = 240, LogoHeight = 88;

    private readonly Image _logo = new() { Width = LogoWidth, Height = LogoHeight };

    public AdsTvBreak()
    {
        Active = false;
        Children = [new Row { Gap = 32, Children = [new LocalizedText(Texts.Game_TvBreak, TextStyle.Head) { Grow = 1 }, _logo] }];
    }

    /// <summary>Shows or hides it.</summary>
    /// <param name="show">Whether the game waits.</param>
    /// <param name="logo">Who pays for that; none leaves its place empty.</param>
    public void ShowSponsoredTvBreak(bool show, Sprite? logo) => (Active, _logo.Sprite) = (show, logo);
}
