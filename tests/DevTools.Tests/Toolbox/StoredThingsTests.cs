/*
 * Checks helpers that store or look up values: a dictionary saved as two lists, tables keyed by an
 * enum, and a screen resolution read from text or picked from a dropdown. The tables come in two
 * kinds, one loaded a single time as a shared asset and one that can be changed and checks its
 * values when they are read. The two private table classes at the end supply the loading and the
 * checking for them.
 */
using System.Text.Json;
using Zarn.Core.Json;
using Zarn.DevTools.Toolbox;
using Zarn.DevTools.Toolbox.Widgets;
using Zarn.Game.Tests;
using Zarn.UI.Fields;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class StoredThingsTests
{
    [Fact]
    public void A_map_comes_back_from_its_two_lists_and_never_in_half()
    {
        SerializableDictionary<DateTime, string> games = new() { Map = { [DateTime.UnixEpoch] = "first", [DateTime.UnixEpoch.AddDays(7)] = "second" } };
        string stored = JsonHelper.ToJson(games);
        Assert.Equal(games.Map, JsonHelper.ParseJson<SerializableDictionary<DateTime, string>>(stored)!.Map);

        // Two keys with one value can't be paired. Reading has to fail, as dropping the second key
        // would lose data silently.
        JsonException half = Assert.Throws<JsonException>(() => JsonHelper.ParseJson<SerializableDictionary<int, string>>("""{"keys":[1,2],"values":["one"]}"""));
        Assert.Contains("2 keys and 1 values", half.Message, StringComparison.Ordinal);
    }

    [Fact]
    public async Task A_table_that_is_an_asset_is_loaded_once_for_all()
    {
        RecordingLogger log = RecordingLogger.Start();
        // Before loading, a lookup gives null and logs an entry instead of throwing.
        Assert.Null(Colours.GetValue(DayOfWeek.Friday));
        Assert.Single(log.Entries);

        TaskCompletionSource arrived = new();
        // The second call comes while the first is still loading. It gets the same handle, and its
        // key "others" is ignored, as the value "colours of Friday" shows later.
        SafeAssetHandle<Colours> first = Colours.Load("colours", arrived.Task), second = Colours.Load("others", arrived.Task);
        Assert.Equal((false, 0.5f), (Colours.InstanceLoaded, Colours.PercentComplete));
        arrived.SetResult();
        await first.Task;
        Assert.Same(first, second);
        // The loader itself reports no more than 0.5; the 1 comes with its completion.
        Assert.Equal((true, "colours of Friday", 1), (Colours.InstanceLoaded, Colours.GetValue(DayOfWeek.Friday), Colours.PercentComplete));
    }

    [Fact]
    public void A_table_that_can_be_changed_has_every_member_and_says_what_is_wrong_with_a_value()
    {
        // The later of two equal keys wins, 9 is no day and is dropped, and days without a value
        // get null, which makes 7 entries.
        EnumMap<DayOfWeek, string> map = new([new(DayOfWeek.Monday, "old"), new(DayOfWeek.Monday, "new"), new((DayOfWeek)9, "none")]);
        Assert.Equal((7, "new", null), (map.Count, map[DayOfWeek.Monday], map[DayOfWeek.Sunday]));

        RecordingLogger log = RecordingLogger.Start();
        Shifts shifts = new(map) { [DayOfWeek.Sunday] = "" };
        Assert.Equal(("new", "free"), (shifts[DayOfWeek.Monday], shifts[DayOfWeek.Sunday]));
        // The empty text is accepted when it is set. Reading it gives the replacement and logs the
        // message with the table's name and key.
        Assert.Equal("EnumMapper Error in Shifts[Sunday]: nobody works", Assert.Single(log.Entries).Message);
        ICollection<KeyValuePair<DayOfWeek, string?>> pairs = map;
        // Goes by the key alone: the stored value is "new", yet the pair with "old" removes it. A
        // Dictionary would compare the value too.
        Assert.True(pairs.Remove(new(DayOfWeek.Monday, "old")));
        // The mapper reads the map it was given and not a copy, so the removal shows here.
        Assert.Throws<KeyNotFoundException>(() => shifts[DayOfWeek.Monday]);
    }

    /// <summary>
    /// Both sides must be there and a negative one is refused; the answer is then null, not an
    /// exception.
    /// </summary>
    [Theory]
    [InlineData("1920x1080", "1920x1080")]
    [InlineData("1920", null)]
    [InlineData("1920x-1", null)]
    [InlineData("", null)]
    public void Only_a_whole_resolution_counts(string text, string? read) => Assert.Equal(read, Resolution.Read(text)?.ToString());

    [Fact]
    public void A_chosen_resolution_is_set_and_remembered()
    {
        using ClientStage client = new();
        List<Resolution> set = [];
        ResolutionPicker picker = new([new Resolution(1920, 1080), new Resolution(1280, 720)], set.Add) { Active = true };
        client.Stage.Root.Children.Add(picker);
        // Picks by position, so 1 is the second resolution in the list.
        picker.Find<DropdownCustom>()!.Value = 1;
        Assert.Equal(new Resolution(1280, 720), Assert.Single(set));
        Assert.Equal(set[0], ResolutionPicker.LastChosen);
    }

    private sealed class Shifts(EnumMap<DayOfWeek, string> map) : CheckedEnumMapper<DayOfWeek, string>("Shifts", map)
    {
        /// <summary>
        /// Changes what the reader gets through the ref parameters; a value that passes is left as
        /// it is, with no message.
        /// </summary>
        protected override void ValidateReturnedRuntimeValue(ref string? value, ref string? errorMessage)
        {
            if (value is "")
                (value, errorMessage) = ("free", "nobody works");
        }
    }

    private sealed class Colours(string name) : EnumMapperSingleton<Colours, DayOfWeek, string>(name, new(new Dictionary<DayOfWeek, string> { [DayOfWeek.Friday] = $"{name} of Friday" }))
    {
        // Reports 0.5 before its first await, so the progress is visible as soon as the call
        // returns. The given task then lets the test decide when loading ends.
        public static SafeAssetHandle<Colours> Load(string key, Task arrived) => LoadInstance(key, async (key, progress) =>
        {
            progress.Report(0.5f);
            await arrived;
            return new Colours(key);
        });
    }
}
