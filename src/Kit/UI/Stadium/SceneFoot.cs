namespace Zarn.UI.Stadium;

/// <summary>
/// Fades the end of a scene into the colour of the screen below. It reaches a little beyond the end: otherwise it might cover the last row of
/// pixels only by half, and a line of the picture would stay visible.
/// </summary>
internal sealed class SceneFoot : Fade
{
    private const float Beyond = 4;

    public SceneFoot(ColorSetting ground, float height) : base(ground)
    {
        Upwards = true;
        Place = Place.Bottom(-Beyond, height + Beyond);
    }
}
