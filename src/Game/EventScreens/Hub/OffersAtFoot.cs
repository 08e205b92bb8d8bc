namespace Zarn.EventScreens.Hub;

/// <summary>What the player is offered where a list has nothing to show. It stands at the foot, since a floodlight shines from the top.</summary>
internal sealed class OffersAtFoot : Column
{
    private const float AboveFoot = 24;

    public OffersAtFoot()
    {
        Place = Place.BottomCentre(AboveFoot, Stage.UsualCanvas.X - 2 * ListRow.SideMargin);
        Gap = AboveFoot;
    }
}
