/*
 * Checks two helpers of the online tools: reading profile ids from a comma-separated field, and
 * building a tree from subject names.
 */
using Zarn.DevTools.Windows.Online;
using Zarn.DevTools.Windows.Online.Events;

namespace Zarn.DevTools.Tests.Windows;

public sealed class OnlineWindowTests
{
    private const string First = "30c30850-1363-410b-a981-212547b6d1f5", Second = "6ae611ff-82a9-4e28-8de9-5c0b881fe341";

    /// <summary>
    /// Blank and malformed entries are dropped, while spaces and braces around a valid id are
    /// stripped.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData(",,", "")]
    [InlineData("half typed, " + Second, Second)]
    [InlineData(" " + First + " ,{" + Second + "}", First + "," + Second)]
    public void Only_valid_profile_ids_are_read_from_the_field(string typed, string ids) => Assert.Equal(ids, string.Join(',', ProfileIdsField.Read(typed)));

    [Fact]
    public void Live_subjects_are_grouped_by_their_beginning()
    {
        // Slashes and dots both separate levels, a leading slash adds none, and the repeated
        // "/a.b" yields one node.
        SubjectNode root = SubjectNode.TreeOf(["/a.b", "/a/c.d", "alone", "/a.b"]);
        Assert.Equal("a(b()c(d()))alone()", Write(root));

        static string Write(SubjectNode node) => string.Concat(node.Children.Select(static child => $"{child.Name}({Write(child)})"));
    }
}
