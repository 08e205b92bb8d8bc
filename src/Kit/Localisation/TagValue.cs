namespace Zarn.Localisation;

/// <summary>The value of a tag: another text, a number, or a string from outside, which is shown exactly as it is.</summary>
public readonly struct TagValue
{
    private TagValue(TextData text) => Text = text;

    internal TextData Text { get; }

    public static implicit operator TagValue(TextData text) => new(text);

    public static implicit operator TagValue(string? literal) => new(TextData.Literal(literal));

    public static implicit operator TagValue(int number) => new(TextData.Value(number));

    public static implicit operator TagValue(long number) => new(TextData.Value(number));
}
