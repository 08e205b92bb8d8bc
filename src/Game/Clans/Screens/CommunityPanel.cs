namespace Zarn.Clans.Screens;

/// <summary>The community tab, with the player's club on top.</summary>
public sealed class CommunityPanel : Element
{
    private const float TitleFromTop = 50, ClubFromTop = 144;

    private readonly ClubMenuPanel _club;

    public CommunityPanel(ClubServices services)
    {
        _club = new ClubMenuPanel(services);
        Children =
        [
            new Element
            {
                // In a wide window it keeps its width and stands in the middle.
                Place = Place.FillCentre(Stage.UsualCanvas.X - 2 * ListRow.SideMargin),
                Children =
                [
                    new LocalizedText(Texts.Menu_Community, TextStyle.Title) { Place = Place.Top(TitleFromTop) },
                    new Column { Place = Place.Top(ClubFromTop), Children = [_club] },
                ],
            },
        ];
    }

    /// <summary>Opens the player's club.</summary>
    public void OpenClub() => _club.OpenClub();
}
