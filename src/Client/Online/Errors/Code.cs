using System.Globalization;
using Zarn.Core;

namespace Zarn.Online.Errors;

/// <summary>
/// A failure as a single number, which a player can tell us: the feature and step that failed, the system that reported it, and its own
/// error number. Codes with the same number are equal.
/// </summary>
public sealed class Code : IEquatable<Code>, IToldInFull
{
    private const int NatureShift = 56;
    private const int StatusShift = 40;
    private const int PlatformShift = 32;
    private const int PlatformSpecificShift = 16;
    private const int FeatureShift = 8;

    /// <summary>The code for success.</summary>
    public static readonly Code Ok = new(NatureCode.Success, PlatformCode.Zarn, FeatureCode.Core, FeatureCoreCode.GenericSuccess, 0, 0);

    internal Code(NatureCode nature, PlatformCode platform, FeatureCode feature, Enum step, ushort platformSpecificCode, ushort statusSpecificCode)
    {
        Step = step;
        Value = ((ulong)nature << NatureShift)
            | ((ulong)statusSpecificCode << StatusShift)
            | ((ulong)platform << PlatformShift)
            | ((ulong)platformSpecificCode << PlatformSpecificShift)
            | ((ulong)feature << FeatureShift)
            | Convert.ToByte(step, CultureInfo.InvariantCulture);
    }

    /// <summary>All parts packed into one number.</summary>
    public ulong Value { get; }

    /// <summary>The step that failed, from the feature's own enumeration, such as <see cref="FeatureEventCode"/>.</summary>
    public Enum Step { get; }

    /// <summary>The feature that failed.</summary>
    public FeatureCode Feature => (FeatureCode)(byte)(Value >> FeatureShift);

    /// <summary>The system that reported the failure.</summary>
    public PlatformCode Platform => (PlatformCode)(byte)(Value >> PlatformShift);

    /// <summary>That system's own error number; 0 when there is none.</summary>
    public ushort PlatformSpecificCode => (ushort)(Value >> PlatformSpecificShift);

    /// <summary>The HTTP status of the answer; 0 when there was none.</summary>
    public ushort StatusSpecificCode => (ushort)(Value >> StatusShift);

    /// <summary>
    /// Whether there was no answer, or none that could be read: the request may have been carried out or not. This isn't part of the
    /// number.
    /// </summary>
    public bool IsSilence { get; internal init; }

    /// <summary>Whether the league doesn't know what was asked for. Some callers expect that.</summary>
    public bool IsNotFound => StatusSpecificCode == 404;

    /// <summary>The code with its parts in words, for the log.</summary>
    public string InFull => string.Create(CultureInfo.InvariantCulture,
        $"{this}: {Feature}, {Step}{(StatusSpecificCode == 0 ? "" : $", status {StatusSpecificCode}")}{(PlatformSpecificCode == 0 ? "" : $", code {PlatformSpecificCode}")}");

    public static bool operator ==(Code? left, Code? right) => left is null ? right is null : left.Equals(right);

    public static bool operator !=(Code? left, Code? right) => !(left == right);

    public bool Equals(Code? other) => other is not null && other.Value == Value;

    public override bool Equals(object? obj) => Equals(obj as Code);

    public override int GetHashCode() => Value.GetHashCode();

    /// <summary>The number in the form that players see, such as 0x1204.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"0x{Value:X}");
}

/// <summary>Whether a code means a failure.</summary>
public enum NatureCode
{
    Error = 0,
    Success = 1,
}
