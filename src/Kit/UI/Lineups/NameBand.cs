namespace Zarn.UI.Lineups;

/// <summary>The top of an event of several games, which has no two clubs to show: its name, and how many games there are.</summary>
public sealed class NameBand : Box
{
    /// <summary>As large as its parent.</summary>
    public NameBand(TextData name, TextData games) : base(Palette.Default_3)
    {
        Place = Place.Fill();
        Children =
        [
            new Row
            {
                Place = Place.Fill(32, 0, 32, 0),
                Gap = 24,
                Children = [new LocalizedText(name, TextStyle.Title) { Grow = 1 }, new LocalizedText(games, TextStyle.Small, Palette.TextDiamond2)],
            },
        ];
    }
}
