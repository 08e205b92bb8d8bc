using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Tabs;

/// <summary>
/// A tile for a choice among a few: an icon with a word below, or only a picture. Put the tiles of a row into a <see cref="NavBar"/>.
/// </summary>
public sealed class ChoiceTile : NavbarButtonWrapper
{
    private const float UsualHeight = 176, PictureHeight = 232, IconSize = 52, PictureSize = 132, Gap = 32;

    private readonly SKPath? _picture;
    private readonly Icon? _icon;
    private readonly LocalizedText? _text;

    /// <summary>A tile with an icon and a word below.</summary>
    public ChoiceTile(MaterialIconKind icon, TextData text, int menuIndex) : base(menuIndex)
    {
        _icon = new Icon(icon, Palette.TextDiamond2, IconSize);
        _text = new LocalizedText(text, TextStyle.Label);
        Height = UsualHeight;
        Children = [new Column { Place = Place.Fill(), Gap = Gap, Along = Align.Centre, Across = Align.Centre, Children = [_icon, _text] }];
        OnStateChanged();
    }

    /// <summary>A tile with a picture. Its visible part decides its scale.</summary>
    public ChoiceTile(SKPath picture, int menuIndex) : base(menuIndex)
    {
        _picture = picture;
        Height = PictureHeight;
    }

    /// <summary>Changes the tile's word. One with a picture has none.</summary>
    public void SetButtonText(TextData text) => _text?.TextData = text;

    protected override void DrawGround(SKCanvas canvas)
    {
        canvas.DrawRoundRect(0, 0, Width, Height, Panel.Radius, Panel.Radius, Brush.Fill(IsActive ? Palette.Light : _picture is null ? Palette.Default_2 : Palette.Default_1));
        if (_picture is not null)
            canvas.Emblem(_picture, Width / 2, Height / 2, PictureSize, (IsActive ? Palette.OnLight : Palette.TextDiamond2).GetColor());
    }

    protected override void SetActiveVisuals()
    {
        base.SetActiveVisuals();
        if (ActiveInTree)
            this.LightUp();
    }

    protected override void OnStateChanged()
    {
        ColorSetting ink = State == ControlState.Disabled ? Palette.TextDiamond5 : IsActive ? Palette.OnLight : Palette.TextDiamond2;
        _icon?.Color = ink;
        _text?.Color = ink;
        base.OnStateChanged();
    }
}
