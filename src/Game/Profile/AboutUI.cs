/*
 * Builds a static column once, in the constructor: the wordmark, a description that may wrap
 * freely, and four rows with version values. The values come from VersionManager and
 * LocalizationDB and are read at construction; nothing here follows later changes. Line makes each
 * row by splitting a sentence into its label and its value.
 */
using Zarn.UI.Stadium;
using Zarn.Versions;

namespace Zarn.Profile;

/// <summary>A short text about ZARN, and the version.</summary>
public sealed class AboutUI : Column
{
    private const float FromTop = 88, WordmarkHeight = 144, DescriptionGap = 76, LinesGap = 80, LineHeight = 104;

    /// <summary>As high as its lines.</summary>
    public AboutUI(VersionManager version)
    {
        // Blank or missing extra text gives an empty string, so no empty brackets follow the
        // version. With version 1.2 and the extra "beta" the row reads "1.2 (beta)".
        string extra = string.IsNullOrWhiteSpace(version.AppVersionExtra) ? "" : $" ({version.AppVersionExtra})";
        Place = Place.Top();
        Padding = new Insets(ListRow.SideMargin, FromTop, ListRow.SideMargin, 0);
        Children =
        [
            new Row { Children = [new Wordmark(WordmarkHeight)] },
            new Column
            {
                Padding = new Insets(0, DescriptionGap, 0, LinesGap),
                Children = [new LocalizedText(Texts.About_Description, TextStyle.Body with { Size = 34, LineSpacing = 1.5f }, Palette.TextDiamond2) { MaxLines = Label.AnyNumber }],
            },
            Line(Texts.About_AppVersion, $"{version.AppVersion}{extra}"),
            Line(Texts.About_BuildId, version.BuildId),
            Line(Texts.About_CodeVersion, TextData.Literal($"{version.CodeVersion}")),
            Line(Texts.About_TextVersion, LocalizationDB.Version),
        ];
    }

    /// <summary>A line whose text ends with a value. The value stands at the right.</summary>
    private static Row Line(Func<TagValue, TextData> sentence, TagValue value) => new()
    {
        Height = LineHeight,
        Children =
        [
            new LocalizedText(sentence(""), TextStyle.Lead with { Weight = 500 }, Palette.TextDiamond2) { Grow = 1 },
            new LocalizedText(TextData.Markup("[VALUE]").With("[VALUE]", value), TextStyle.Lead),
        ],
    };
}
