namespace Zarn.UI.Stadium;

/// <summary>
/// Where a scene passes into the colour of the screen below it. It reaches a little beyond the scene's end: when that falls within
/// a row of pixels, the row would else be covered by half, and a line of the picture would stay.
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
