/*
 * Checks how ErrorCodeParts.Decrypt splits a typed code into described parts, and that it returns
 * null for text that is no code.
 */
using Zarn.DevTools.Windows.Online;

namespace Zarn.DevTools.Tests.Windows;

public sealed class ErrorCodeTests
{
    /// <summary>
    /// Read from the right, 0x100120105 splits into 05 (feature specific), 01 (feature), 12
    /// (platform specific, 18 in decimal) and the platform 1. Without the prefix the digits are
    /// still hexadecimal: 30902 gives 3, 9 and 2.
    /// </summary>
    [Theory]
    // Codes as players see them: without leading zeros, in upper or lower case. The first one is a refused club.
    [InlineData("0x100120105", "1   - VelServices", "18  - (Velservice specific Code)", "1   - Clan", "5   - CreateClan")]
    [InlineData("0X10902", "0   - Zarn", "1   - UnknownEvent", "9   - Leaderboard", "2   - ")]
    [InlineData("30902", "0   - Zarn", "3   - Unknown", "9   - Leaderboard", "2   - ")]
    [InlineData("0702", "0   - Zarn", "0   - ", "7   - Core", "2   - DevClockError")]
    [InlineData("0x1302", "0   - Zarn", "0   - Unknown", "19  - SeasonalLeaderboard", "2   - Unknown")]
    [InlineData("0xFFFF0000000000", "0   - Zarn", "0   - Unknown", "0   - 0", "0   - Unknown")]
    public void A_code_is_told_in_words(string code, string platform, string platformSpecific, string feature, string featureSpecific)
    {
        ErrorCodeParts parts = ErrorCodeParts.Decrypt(code)!;
        Assert.Equal(platform, parts.Platform);
        Assert.StartsWith(platformSpecific, parts.PlatformSpecific);
        Assert.Equal(feature, parts.Feature);
        Assert.StartsWith(featureSpecific, parts.FeatureSpecific);
    }

    /// <summary>
    /// The status stands above the lowest ten hex digits, so FFFF must come out as 65535 with
    /// nothing cut off.
    /// </summary>
    [Fact]
    public void The_largest_status_is_decoded_completely() =>
        Assert.Equal("65535- (Http specific code)", ErrorCodeParts.Decrypt("0xFFFF0000000000")!.StatusSpecific);

    /// <summary>
    /// The last text has 17 hex digits, one more than 64 bits can hold.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("0x")]
    [InlineData("half typed")]
    [InlineData("0x12345678901234567")]
    public void Anything_else_is_no_code(string text) => Assert.Null(ErrorCodeParts.Decrypt(text));
}
