namespace Zarn.UI.Panels;

/// <summary>Darkens the top or the bottom of a list where rows are cut off, as long as there are more in that direction.</summary>
public sealed class CutRows : Fade, ILateFrame
{
    private const float FadeHeight = 56;

    private readonly ScrollView _list;

    /// <param name="list">The list, which fills its parent.</param>
    /// <param name="atTop">Whether it is for the top of the list.</param>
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
