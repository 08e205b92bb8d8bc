namespace Zarn.UI.Panels;

/// <summary>The dark in which the rows of a list are cut off at its top or foot, as long as there are more of them.</summary>
public sealed class CutRows : Fade, ILateFrame
{
    private const float FadeHeight = 56;

    private readonly ScrollView _list;

    /// <summary>Over a list that fills its parent.</summary>
    public CutRows(ScrollView list, bool atTop = false) : base(Palette.BackGround)
    {
        _list = list;
        Upwards = !atTop;
        Place = atTop ? Place.Top(height: FadeHeight) : Place.Bottom(height: FadeHeight);
    }

    public void LateFrame()
    {
        if (Stage.Current.IsMoving)
            Opacity = Math.Clamp((Upwards ? _list.Range.Y - _list.Offset.Y : _list.Offset.Y) / FadeHeight, 0, 1);
    }
}
