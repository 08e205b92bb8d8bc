namespace Zarn.Localisation;

/// <summary>What fills a tag: another text, a number, or words from outside, which are shown as they stand.</summary>
public readonly struct TagValue
{
    private TagValue(TextData text) => Text = text;

    internal TextData Text { get; }

    public static implicit operator TagValue(TextData text) => new(text);

    public static implicit operator TagValue(string? literal) => new(TextData.Literal(literal));

    public static implicit operator TagValue(int number) => new(TextData.Value(number));

    public static implicit operator TagValue(long number) => new(TextData.Value(number));
}
