using Zarn.UI.Pennants;
using Zarn.UI.Tabs;

namespace Zarn.Clans.Screens;

/// <summary>The colours for a pennant, and below them the shades of the chosen one.</summary>
internal sealed class ClanColorPicker : Column
{
    /// <summary>Space around the colours for the ring of the chosen one.</summary>
    public const float RingRoom = 16;

    private const float FieldGap = 24, RowGap = 40;

    private readonly NavBar _mainColours = MakeRow(PennantCatalog.Cloths.Select(PennantCatalog.MainTint));
    private readonly Column _tints = new();

    /// <param name="colour">The colour that is chosen at first. If it isn't offered, the first one is.</param>
    public ClanColorPicker(Color colour)
    {
        Gap = RowGap;
        Padding = new Insets(RingRoom);
        Children = [_mainColours, _tints];
        (int cloth, int tint) = Find(colour);
        _mainColours.OnSwapToMenu(cloth);
        _mainColours.Chosen += chosen => ShowTints(chosen, Find(PennantCatalog.MainTint(PennantCatalog.Cloths[chosen])).Tint, isNew: true);
        ShowTints(cloth, tint, isNew: false);
    }

    /// <summary>Raised when the player has chosen another.</summary>
    public event Action<Color>? ColorSelected;

    /// <summary>The position of a colour in the catalogue; that of the first one if it isn't there.</summary>
    public static (int Cloth, int Tint) Find(Color colour)
    {
        foreach ((int cloth, IReadOnlyList<Color> tints) in PennantCatalog.Cloths.Index())
            foreach ((int tint, Color one) in tints.Index())
                if (one == colour)
                    return (cloth, tint);
        return (0, 0);
    }

    private void ShowTints(int cloth, int tint, bool isNew)
    {
        IReadOnlyList<Color> tints = PennantCatalog.Cloths[cloth];
        NavBar row = MakeRow(tints);
        row.OnSwapToMenu(tint);
        row.Chosen += chosen => Guard.Raise(ColorSelected, tints[chosen]);
        _tints.Children = [row];
        if (isNew)
            Guard.Raise(ColorSelected, tints[tint]);
    }

    private static NavBar MakeRow(IEnumerable<Color> colours) => new(colours.Select(static (colour, index) => new ColorField(colour, index))) { Gap = FieldGap, Height = ColorField.FieldHeight };
}
