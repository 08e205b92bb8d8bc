/*
 * Pins down how JsonHelper reads and writes: lenient towards odd spellings and single broken rows,
 * strict when the text as a whole isn't the expected JSON. Row and Page give it members of many
 * types, with defaults that reveal whether a value was set or skipped.
 */
using System.Text.Json;
using Zarn.Core.Json;

namespace Zarn.Game.Tests.Online;

public sealed class JsonHelperTests
{
    private enum Colour { Red, Green }

    private sealed record Row
    {
        public Guid Id { get; init; }
        public string Key { get; init; } = "none";
        public DateTime At { get; init; }
        public Colour Colour { get; init; }
        public int Count { get; init; } = 7;
        public int? Optional { get; init; }
        public List<string> Tags { get; init; } = [];
    }

    private sealed record Page
    {
        public List<Row> Rows { get; init; } = [];
        public Row[] More { get; init; } = [];
        public byte[] Bytes { get; init; } = [];
    }

    [Fact]
    public void Reads_what_the_league_writes_in_its_many_ways()
    {
        // Member and enum names match in any case here, the Guid has no dashes, a number goes into
        // a string and a quoted number into an int. A date without a zone counts as UTC, and the
        // unknown member is passed over.
        Row row = JsonHelper.ParseJson<Row>(
            """{"ID":"8F14E45FCEEA467A9B3F0D5A1C2B3E4D","key":401,"At":"2024-10-17T12:00:00","colour":"green","Count":"12","unknown":{"a":[1]}}""")!;

        Assert.Equal(Guid.Parse("8f14e45f-ceea-467a-9b3f-0d5a1c2b3e4d"), row.Id);
        Assert.Equal("401", row.Key);
        Assert.Equal((new DateTime(2024, 10, 17, 12, 0, 0), DateTimeKind.Utc), (row.At, row.At.Kind));
        Assert.Equal(Colour.Green, row.Colour);
        Assert.Equal(12, row.Count);
    }

    [Fact]
    public void A_null_keeps_the_default_of_a_member_that_cannot_be_null()
    {
        Row row = JsonHelper.ParseJson<Row>("""{"Id":null,"Key":null,"Tags":null,"Optional":null}""")!;

        Assert.Equal("none", row.Key);
        Assert.Empty(row.Tags);
        Assert.Null(row.Optional);
    }

    [Fact]
    public void A_broken_row_costs_only_itself()
    {
        // "b" falls out because its Id is no Guid, and so do the null and the row whose At is an
        // array. "c" stays although 9 names no Colour. A broken row must be skipped to its very
        // end, nested brackets included, or "d" would be lost as well.
        Page page = JsonHelper.ParseJson<Page>(
            """{"Rows":[{"Key":"a"},{"Key":"b","Id":"no id","Tags":["x",["y"]]},null,{"Key":"c","Colour":9},{"At":[[{}]]},{"Key":"d"}],"More":[5,{"Key":"e"}]}""")!;

        Assert.Equal(["a", "c", "d"], page.Rows.Select(row => row.Key));
        Assert.Equal("e", Assert.Single(page.More).Key);
    }

    /// <summary>
    /// Leniency ends at the frame of the text: a cut-off list fails entirely, even though its first
    /// row is complete, and so does an object in place of a list.
    /// </summary>
    [Theory]
    [InlineData("<html></html>")]
    [InlineData("""{"Rows":[{"Key":"a"},{"Key":""")]
    [InlineData("""{"Rows":{"Key":"a"}}""")]
    public void Text_that_is_not_the_expected_JSON_fails(string text) =>
        Assert.ThrowsAny<JsonException>(() => JsonHelper.ParseJson<Page>(text));

    [Theory]
    [InlineData(null)]
    [InlineData("  ")]
    public void An_empty_text_reads_as_null(string? text) => Assert.Null(JsonHelper.ParseJson<Page>(text));

    /// <summary>
    /// Six digits get FF as their last pair, while an unknown name and null both become all zeros.
    /// </summary>
    [Theory]
    [InlineData("\"#FF8000FF\"", "\"#FF8000FF\"")]
    [InlineData("\"ff8000\"", "\"#FF8000FF\"")]
    [InlineData("\"orange\"", "\"#00000000\"")]
    [InlineData("null", "\"#00000000\"")]
    public void A_colour_is_written_in_one_form(string read, string written) => Assert.Equal(written, JsonHelper.ToJson(JsonHelper.ParseJson<Color>(read)));

    [Fact]
    public void A_number_is_no_colour() => Assert.Contains("Expected a string", Assert.Throws<JsonException>(static () => JsonHelper.ParseJson<Color>("5")).Message, StringComparison.Ordinal);

    [Fact]
    public void Written_JSON_reads_back_the_same()
    {
        Page page = new()
        {
            Rows = [new Row { Id = Guid.NewGuid(), Key = "Ünï <b>", At = new DateTime(2024, 1, 2, 3, 4, 5, DateTimeKind.Utc), Colour = Colour.Green }],
            Bytes = [1, 2, 255],
        };

        string json = JsonHelper.ToJson(page);

        // Bytes are written as a list of numbers and not as Base64, the serializer's usual form.
        Assert.Contains("""[1,2,255]""", json, StringComparison.Ordinal);
        Assert.Contains("\"2024-01-02T03:04:05Z\"", json, StringComparison.Ordinal);
        // Compares the texts, because records compare their lists by reference and two equal pages
        // would differ.
        Assert.Equal(json, JsonHelper.ToJson(JsonHelper.ParseJson<Page>(json)));
    }
}
