using Material.Icons;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;

namespace Zarn.Shop.Collection;

/// <summary>The search for cards by a part of the athlete's name, with results at every letter.</summary>
internal sealed class CollectionSearch : Column
{
    private const float FieldRight = 112, CloseRight = 20, FieldHeight = 104, CountHeight = 56, CountTop = 32;

    private readonly TextField _field = new(Texts.Registration_Search) { Icon = MaterialIconKind.Magnify, Place = Place.Fill(ListRow.SideMargin, 0, FieldRight, 0) };
    private readonly LocalizedText _count = new(TextStyle.Body, Palette.TextDiamond2) { Place = Place.Top(CountTop) };
    private readonly Notice _wrong = new(ofField: true) { Place = Place.Top(CountTop - 8) };

    /// <param name="typed">Called with the text after every letter.</param>
    /// <param name="ended">Called when the player closes the search.</param>
    public CollectionSearch(Action<string> typed, Action ended)
    {
        Place = Place.Top();
        Active = false;
        Behaviours = [new BackAction(ended)];
        Children =
        [
            new Element { Height = FieldHeight, Children = [_field, new IconButton(MaterialIconKind.Close) { Place = Place.Right(CloseRight), Press = ended }] },
            new Element { Height = CountHeight, Children = [new Element { Place = Place.Fill(ListRow.SideMargin, 0, ListRow.SideMargin, 0), Children = [_count, _wrong] }] },
        ];
        _field.Changed += text =>
        {
            // A text with characters that no name has isn't searched for, so that the last results stay.
            _field.IsWrong = !TextValidator.IsTextValid(_field);
            _wrong.Text = _field.IsWrong ? Texts.Collection_Search_BadCharacter : default;
            _count.Active = !_field.IsWrong;
            if (!_field.IsWrong)
                typed(text);
        };
    }

    /// <summary>Shows the number of results.</summary>
    public void Show(int found) => _count.TextData = _field.Text.Length > 0 && found > 0 ? Texts.Collection_Search_Found(found) : default;

    /// <summary>Opens the search with an empty field.</summary>
    public void Open()
    {
        Active = true;
        _field.Text = "";
        _field.Focus();
    }
}
