namespace Zarn.UI.Screens;

/// <summary>The column of the main menu. In a wide window it is the left one, until a second page pushes it out.</summary>
internal sealed class MenuColumn : ScreenColumn
{
    public MenuColumn(params ReadOnlySpan<Element> screen) : base(screen) => Add(new FitsWindow(Stand));

    /// <summary>How many pages stand to its right.</summary>
    public float Pushed
    {
        private get;
        set
        {
            if (field == value)
                return;
            field = value;
            Stand(new Columns(Stage.Current.Canvas.X));
        }
    }

    /// <summary>The whole menu, because it has behaviours of its own.</summary>
    protected override Element Screen => Parent!;

    private void Stand(Columns columns)
    {
        HasNeighbour = columns.AreTwo;
        Place = columns.AreTwo ? columns.PlaceAt(Math.Max(1, Pushed)) : Place.Fill();
        TellMoved();
    }
}
