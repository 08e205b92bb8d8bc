using System.Runtime.CompilerServices;
using Zarn.UI.Pictures;

namespace Zarn.UI.Cards;

/// <summary>
/// Keeps the drawings of a card's sides in all sizes, so that a card that scrolls into view again allocates nothing. Main thread only.
/// </summary>
internal sealed class CardPrints
{
    private const float LeastMedium = 200, LeastLarge = 400;

    private static readonly ConditionalWeakTable<CardFace, CardPrints> _all = [];

    private readonly CardFront?[] _fronts = new CardFront?[Enum.GetValues<CardSize>().Length];
    private CardFront? _unsigned;
    private CardBack? _back;
    private string? _photo;
    private int _revision = LocalizationDB.Revision;

    /// <summary>One side of a card in the active language, with as much print as is readable at this width.</summary>
    public static CardPrint Of(CardFace face, float width, bool back, bool isSigned = true)
    {
        if (!_all.TryGetValue(face, out CardPrints? prints))
            _all.Add(face, prints = new CardPrints());
        prints.FollowLanguage();
        if (back)
            return prints._back ??= new CardBack(face);
        prints.FollowPhoto(RemoteSprites.FindPath(face.Photo));
        if (!isSigned)
            return prints._unsigned ??= new CardFront(face, CardSize.Large) { IsSigned = false, Photo = prints._photo };
        CardSize size = width < LeastMedium ? CardSize.Small : width < LeastLarge ? CardSize.Medium : CardSize.Large;
        return prints._fronts[(int)size] ??= new CardFront(face, size) { Photo = prints._photo };
    }

    private void FollowPhoto(string? photo)
    {
        if (photo == _photo)
            return;
        _photo = photo;
        Array.Clear(_fronts);
        _unsigned = null;
    }

    private void FollowLanguage()
    {
        if (_revision == LocalizationDB.Revision)
            return;
        _revision = LocalizationDB.Revision;
        Array.Clear(_fronts);
        (_unsigned, _back) = (null, null);
    }
}
