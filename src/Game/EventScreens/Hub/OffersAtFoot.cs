namespace Zarn.EventScreens.Hub;

/// <summary>Offers below an empty list. They stand at the foot, because a floodlight shines at the top.</summary>
internal sealed class OffersAtFoot : Column
{
    private const float AboveFoot = 24;

    public OffersAtFoot()
    {
        Place = Place.BottomCentre(AboveFoot, Stage.UsualCanvas.X - 2 * ListRow.SideMargin);
        Gap = AboveFoot;
    }
}
