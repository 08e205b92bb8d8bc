using Material.Icons;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Shows the text of a search, with a cross that ends it.</summary>
public sealed class SearchTag : Row
{
    private readonly int _maxCharacter;
    private readonly Tag _searchText = new(default);
    private string _textToSearch = "";

    /// <param name="maxCharacter">The longest text that is shown completely.</param>
    public SearchTag(int maxCharacter)
    {
        _maxCharacter = maxCharacter;
        Gap = 8;
        Across = Align.Centre;
        Children = [_searchText, new IconButton(MaterialIconKind.Close) { Tip = Texts.Popup_Cancel, Press = ResetSearch }];
    }

    /// <summary>Raised when the player ends the search. The tag is removed.</summary>
    public event Action<SearchTag>? OnResetSearch;

    public string GetSearchText() => _textToSearch;

    public void SetSearchText(string text)
    {
        _textToSearch = text;
        _searchText.Text = TextData.Literal(text.Length > _maxCharacter ? $"{text[.._maxCharacter]}..." : text);
    }

    public void ResetSearch()
    {
        Guard.Raise(OnResetSearch, this);
        Destroy();
    }
}
