using System.Numerics;
using Zarn.Clans;
using Zarn.Clans.Screens;
using Zarn.Community.Links;

namespace Zarn.Community;

/// <summary>The community tab: the player's club, and below it what there is of the community.</summary>
public sealed class CommunityPanel : Element
{
    private const float ClubFromTop = 144;

    private readonly ClubMenuPanel _club;

    public CommunityPanel(ClubServices clubs)
    {
        _club = new ClubMenuPanel(clubs);
        Children =
        [
            new Element
            {
                // In a wide window it keeps its width and stands in the middle.
                Place = Place.FillCentre(Stage.UsualCanvas.X - 2 * ListRow.SideMargin),
                Children =
                [
                    new SocialMediaPanel { HasLinks = false },
                    new Column { Place = Place.Fill(0, ClubFromTop, 0, 0), Children = [new ClubPlace(_club), new CommunityHubPanel()] },
                ],
            },
        ];
    }

    /// <summary>Opens the player's club.</summary>
    public void OpenClub() => _club.OpenClub();

    /// <summary>Keeps a distance below the club, and none where nothing is known of one.</summary>
    private sealed class ClubPlace : Element
    {
        private const float Below = 32;

        private readonly ClubMenuPanel _club;

        public ClubPlace(ClubMenuPanel club)
        {
            _club = club;
            Children = [club];
        }

        protected override Vector2 MeasureContent(float width) => _club.Measure(width) is { Y: > 0 } size ? size + new Vector2(0, Below) : Vector2.Zero;
    }
}
