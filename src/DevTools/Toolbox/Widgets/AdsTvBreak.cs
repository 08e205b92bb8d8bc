using Zarn.Engine.Pictures;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Covers a field during a break of the game, with the logo of a sponsor.</summary>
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
    /// <param name="show">Whether there is a break.</param>
    /// <param name="logo">The sponsor's logo; null for none.</param>
    public void ShowSponsoredTvBreak(bool show, Sprite? logo) => (Active, _logo.Sprite) = (show, logo);
}
