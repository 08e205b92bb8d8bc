/*
 * Covers two kinds of storage: small values by key, kept in a preferences file and partly
 * separated by player, and whole objects in encrypted files. For both, damaged content has to
 * count as absent without stopping the game. Several tests write a file or raw value directly and
 * then read it through the storage. Preferences.Reset stands between writing and reading where a
 * value has to prove that it reached the disk.
 */
using System.Text;
using Zarn.Engine.Devices;
using Zarn.Storage;

namespace Zarn.Game.Tests.Startup;

public sealed class StorageTests : IDisposable
{
    private static readonly StorageSettings _settings = new() { PassPhrase = "Maskelbund", Salt = "Pennifrex" };

    private readonly ClientStage _client = new();
    private readonly PersistentStorageManager _files = new(_settings);

    public void Dispose() => _client.Dispose();

    [Fact]
    public void Players_on_one_machine_never_see_each_others_values()
    {
        PlayerSpace player = new("anna", "retail");
        // The lambda captures the variable, so assigning another player below switches the player
        // for the storage too.
        LiteLocalStorageManager.CurrentPlayer = () => player;
        LiteLocalStorageManager.SaveProfileSpaceLocalData("Seen", true);
        // Saving twice must replace the entry and not append one: the JSON at the end has a single
        // entry for anna.
        LiteLocalStorageManager.SaveProfileSpaceLocalData("Seen", true);

        player = new("ben", "retail");
        Assert.False(LiteLocalStorageManager.GetProfileSpaceLocalData("Seen", false));
        // False is also the fallback used above, but it is stored all the same, as the second
        // entry of the JSON shows.
        LiteLocalStorageManager.SaveProfileSpaceLocalData("Seen", false);

        player = new("anna", "retail");
        Assert.True(LiteLocalStorageManager.GetProfileSpaceLocalData("Seen", false));
        Assert.Equal(
            """[{"ProfileId":"anna","SpaceId":"retail","Data":true},{"ProfileId":"ben","SpaceId":"retail","Data":false}]""",
            LiteLocalStorageManager.GetString("Seen"));
    }

    [Theory]
    [InlineData("[{")]
    [InlineData("5")]
    [InlineData("null")]
    [InlineData("[null]")]
    [InlineData("""[{"ProfileId":null,"SpaceId":null}]""")]
    [InlineData("""[{"ProfileId":null,"SpaceId":null,"Data":"text"}]""")]
    public void A_damaged_value_counts_as_absent_and_can_be_written_again(string damaged)
    {
        // SaveString stores the raw text and so bypasses the format of values kept by player. The
        // rows go from broken JSON to valid JSON of the wrong shape, and each must give the
        // fallback 7, then accept and return 8.
        LiteLocalStorageManager.SaveString("Seen", damaged);
        Assert.Equal(7, LiteLocalStorageManager.GetProfileSpaceLocalData("Seen", 7));
        LiteLocalStorageManager.SaveProfileSpaceLocalData("Seen", 8);
        Assert.Equal(8, LiteLocalStorageManager.GetProfileSpaceLocalData("Seen", 7));
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{"Seen":"yes""")]
    [InlineData("""{"Seen":5}""")]
    [InlineData("""{"Seen":null}""")]
    [InlineData("null")]
    public void A_damaged_file_of_values_counts_as_empty_and_can_be_written_again(string damaged)
    {
        string file = Path.Combine(Folders.Data, "preferences.json");
        File.WriteAllText(file, damaged);
        Assert.Equal("no", LiteLocalStorageManager.GetString("Seen", "no"));

        LiteLocalStorageManager.SaveString("Seen", "yes");
        // Makes the last read depend on the file, so that "yes" has really replaced the damaged
        // content.
        Preferences.Reset();

        Assert.Equal("yes", LiteLocalStorageManager.GetString("Seen", "no"));
    }

    [Fact]
    public void A_logout_leaves_the_league_the_accounts_and_what_happens_once_on_a_device()
    {
        string[] survivors =
            ["LastTessalStage", "LastSpaceV2", "LastEnv", "zarn_logindata", "zarn_guestdata", "FTUE-Progress-ProfileId", "zarn_track_install", "af_first_lineup"];
        // "Badges" and "Seen" are the counterexamples: they are saved like the survivors, but must
        // be gone after Clear.
        foreach (string key in (string[])[.. survivors, "Badges", "Seen"])
            LiteLocalStorageManager.SaveString(key, "kept");
        LiteLocalStorageManager.SaveProfileSpaceLocalData("Apart", 5);

        LiteLocalStorageManager.Clear();
        Preferences.Reset();

        // A value saved by player and space outlives the logout although its key is not among the
        // survivors.
        Assert.Equal(5, LiteLocalStorageManager.GetProfileSpaceLocalData<int>("Apart"));
        Assert.All(survivors, key => Assert.Equal("kept", LiteLocalStorageManager.GetString(key)));
        Assert.False(Preferences.Has("Badges") || Preferences.Has("Seen"));
    }

    /// <summary>The window still has to open, to tell the player why the game can't start.</summary>
    [Fact]
    public void A_folder_that_cannot_be_made_is_forbidden_and_keeps_values_until_the_end()
    {
        string home = Path.Combine(Folders.Data, "home");
        // A file now stands where a parent folder would be needed, so the folder "zarn" below it
        // cannot be created.
        File.WriteAllText(home, "");
        Folders.Data = Path.Combine(home, "zarn");

        LiteLocalStorageManager.SaveInt("Runs", 3);

        Assert.Equal((Room.Forbidden, 3), (Folders.Room, LiteLocalStorageManager.GetInt("Runs")));
    }

    [Fact]
    public void An_object_comes_back_from_its_encrypted_file()
    {
        Assert.True(_files.SaveJsonToFile("cache/clans/one.json", new Note("A secret", 5)));

        Assert.Equal(new Note("A secret", 5), _files.LoadJsonFromFile<Note>("cache/clans/one.json"));
        byte[] bytes = File.ReadAllBytes(PersistentStorageManager.GetPersistentPath("cache/clans/one.json"));
        // The cipher works in blocks of 16 bytes, so a complete file has a length divisible by 16.
        Assert.Equal(0, bytes.Length % 16);
        // Latin1 turns each byte into one character, so the search for the plain word covers
        // arbitrary bytes without decoding errors.
        Assert.DoesNotContain("secret", Encoding.Latin1.GetString(bytes), StringComparison.Ordinal);
    }

    /// <summary>Files of earlier versions must stay readable, so the test reads a file that was made in another way.</summary>
    [Fact]
    public void The_format_of_the_files_stays()
    {
        // These bytes fit the pass phrase and salt in _settings. Changing either makes this test
        // fail, just like a change of the cipher.
        byte[] encrypted = Convert.FromHexString("D91C37AF42DCBC06F305369CB71AEE5BF8F45F6F3E90211B059666C4780742B9");
        Assert.Equal("0123456789abcdef", Encoding.UTF8.GetString(new FileCipher(_settings).Decrypt(encrypted)));
    }

    [Fact]
    public void A_file_that_cannot_be_read_is_reported_once_and_counts_as_absent()
    {
        Assert.Null(_files.LoadJsonFromFile<Note>("missing"));
        Assert.Empty(_client.Log.Entries);

        // The text has 20 bytes, so it cannot consist of whole blocks. Unlike the missing file,
        // which leaves the log empty, this one must add exactly one entry.
        File.WriteAllText(PersistentStorageManager.GetPersistentPath("damaged"), "not a multiple of 16");
        Assert.Null(_files.LoadJsonFromFile<Note>("damaged"));
        Assert.Single(_client.Log.Entries);
    }

    [Theory]
    [InlineData("../outside")]
    [InlineData("cache/../../outside")]
    [InlineData("/etc/passwd")]
    public void No_path_leads_out_of_the_folder(string path)
    {
        // The three operations refuse in different ways: saving returns false, loading returns
        // null and deleting throws. The folder itself, given as ".", is still a valid path.
        Assert.False(_files.SaveJsonToFile(path, "x"));
        Assert.Null(_files.LoadJsonFromFile<string>(path));
        Assert.Throws<ArgumentException>(() => PersistentStorageManager.DeleteFile(path));
        Assert.Equal(PersistentStorageManager.PersistentDataPath, PersistentStorageManager.GetPersistentPath("."));
    }

    private sealed record Note(string Text, int Number);
}
