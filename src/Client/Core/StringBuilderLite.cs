using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Zarn.Core;

/// <summary>Builds texts in a buffer that it keeps, for texts that change in every frame.</summary>
/// <remarks>Take one from <see cref="StringBuilderLitePool"/>. Numbers are appended without making strings of them.</remarks>
public sealed class StringBuilderLite : IEquatable<StringBuilderLite>
{
    private const int DefaultCapacity = 16;

    // The largest single-precision number that a 32-bit integer can hold.
    private const float LargestFixedPoint = int.MaxValue - 127;

    private char[] _buffer;
    private char[] _replaceBuffer = [];

    public StringBuilderLite(int initialCapacity = DefaultCapacity) =>
        _buffer = new char[initialCapacity < 1 ? DefaultCapacity : initialCapacity];

    public StringBuilderLite(string? value, int minCapacity = 0) : this(Math.Max(value?.Length ?? 0, minCapacity)) => Append(value);

    public int Length { get; private set; }

    /// <summary>The buffer. Only the first <see cref="Length"/> characters belong to the text.</summary>
    public char[] UnderlyingBuffer => _buffer;

    public bool IsEmpty => Length == 0;

    public char this[int index]
    {
        get => Text[index];
        set
        {
            ThrowIfOutside(index);
            _buffer[index] = value;
        }
    }

    /// <summary>The current text. Valid until the next change.</summary>
    public ReadOnlySpan<char> Text => _buffer.AsSpan(0, Length);

    public StringBuilderLite Clear()
    {
        Length = 0;
        return this;
    }

    /// <summary>Replaces the whole text.</summary>
    public StringBuilderLite Set(string? value) => Clear().Append(value);

    public StringBuilderLite Append(string? value) => Append(value.AsSpan());

    public StringBuilderLite Append(StringBuilderLite? value) => value is null ? this : Append(value.Text);

    public StringBuilderLite Append(char value) => Append([value]);

    public StringBuilderLite Append(bool value) => Append(value ? "true" : "false");

    public StringBuilderLite Append(ReadOnlySpan<char> value)
    {
        EnsureMinimumCapacity(Length + value.Length);
        value.CopyTo(_buffer.AsSpan(Length));
        Length += value.Length;
        return this;
    }

    /// <summary>Appends any whole number.</summary>
    public StringBuilderLite Append<T>(T number) where T : struct, IBinaryInteger<T> => AppendNumber(number);

    public StringBuilderLite Append(double number) => AppendNumber(number);

    public StringBuilderLite Append(decimal number) => AppendNumber(number);

    /// <summary>Appends the number with all its decimals.</summary>
    public StringBuilderLite Append(float number) => AppendExplicitDecimals(number, -1);

    /// <summary>Appends the number with this many decimals. Further ones are cut off, not rounded: 3.999 becomes 3.99, never 4.00.</summary>
    public StringBuilderLite AppendExplicitDecimals(float number, int decimals)
    {
        float magnitude = Math.Min(Math.Abs(number), LargestFixedPoint);
        decimal fraction = (decimal)magnitude % 1; // decimal, so that 0.1 has one place and not 27
        if (number < 0)
            Append('-');
        Append((long)magnitude);
        if (decimals == 0 || (decimals < 0 && fraction == 0))
            return this;

        Append('.');
        for (int place = 0; decimals < 0 ? fraction != 0 : place < decimals; place++)
        {
            fraction *= 10;
            int digit = (int)fraction;
            Append((char)('0' + digit));
            fraction -= digit;
        }
        return this;
    }

    public StringBuilderLite AppendLine(string? value = null) => Append(value).Append(Environment.NewLine);

    /// <summary>Replaces every occurrence of a text.</summary>
    public void Replace(string? old, string? replacement)
    {
        if (string.IsNullOrEmpty(old))
            return;
        int match = IndexOf(old);
        if (match < 0)
            return;

        // The new text is written into the second buffer. Both are kept for the next time.
        (_buffer, _replaceBuffer) = (_replaceBuffer, _buffer);
        ReadOnlySpan<char> rest = _replaceBuffer.AsSpan(0, Length);
        Clear();
        for (; match >= 0; match = rest.IndexOf(old, StringComparison.Ordinal))
        {
            Append(rest[..match]).Append(replacement);
            rest = rest[(match + old.Length)..];
        }
        Append(rest);
    }

    public void ReplacePortion(int startIndex, int length, ReadOnlySpan<char> replacement)
    {
        ThrowIfOutside(startIndex);
        ArgumentOutOfRangeException.ThrowIfNegative(length);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(length, Length - startIndex);
        Move(startIndex + length, replacement.Length - length);
        replacement.CopyTo(_buffer.AsSpan(startIndex));
    }

    public void Remove(int index, int length)
    {
        ThrowIfOutside(index);
        ReplacePortion(index, length, []);
    }

    public void Insert(int index, ReadOnlySpan<char> value)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(index, Length);
        Move(index, value.Length);
        value.CopyTo(_buffer.AsSpan(index));
    }

    /// <summary>Moves all characters from <paramref name="index"/> on, to open or close a gap.</summary>
    public void Move(int index, int delta)
    {
        EnsureMinimumCapacity(Length + delta);
        _buffer.AsSpan(index, Length - index).CopyTo(_buffer.AsSpan(index + delta));
        Length += delta;
    }

    public void EnsureMinimumCapacity(int capacity)
    {
        if (_buffer.Length >= capacity)
            return;
        int size = Math.Max(_buffer.Length, DefaultCapacity);
        while (size < capacity)
            size *= 2;
        Array.Resize(ref _buffer, size);
    }

    public bool StartsWith(string? value, int startIndex = 0) =>
        !string.IsNullOrEmpty(value) && startIndex >= 0 && startIndex <= Length
        && Text[startIndex..].StartsWith(value, StringComparison.Ordinal);

    /// <summary>The index of a text from <paramref name="startIndex"/> on, or -1.</summary>
    public int IndexOf(string? value, int startIndex = 0) => IndexOf(value, startIndex, Length - startIndex);

    /// <summary>The index of a text that lies completely in this range, or -1.</summary>
    public int IndexOf(string? value, int startIndex, int length) => string.IsNullOrEmpty(value) ? -1 : Find(value, startIndex, length);

    public int IndexOf(char value, int startIndex = 0) => IndexOf(value, startIndex, Length - startIndex);

    /// <summary>The index of a character in this range, or -1.</summary>
    public int IndexOf(char value, int startIndex, int length) => Find([value], startIndex, length);

    public override string ToString() => Text.ToString();

    public string ToString(int index, int length) => Text.Slice(index, length).ToString();

    public bool Equals(StringBuilderLite? other) => other is not null && Text.SequenceEqual(other.Text);

    public override bool Equals(object? obj) => Equals(obj as StringBuilderLite);

    public override int GetHashCode() => string.GetHashCode(Text);

    private int Find(ReadOnlySpan<char> value, int startIndex, int length)
    {
        if (startIndex >= Length)
            return -1;
        int found = Text.Slice(startIndex, Math.Min(length, Length - startIndex)).IndexOf(value);
        return found < 0 ? -1 : startIndex + found;
    }

    private StringBuilderLite AppendNumber<T>(T number) where T : ISpanFormattable
    {
        int written;
        while (!number.TryFormat(_buffer.AsSpan(Length), out written, default, CultureInfo.InvariantCulture))
            EnsureMinimumCapacity(_buffer.Length + 1);
        Length += written;
        return this;
    }

    private void ThrowIfOutside(int index, [CallerArgumentExpression(nameof(index))] string? name = null)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index, name);
        ArgumentOutOfRangeException.ThrowIfGreaterThanOrEqual(index, Length, name);
    }
}
