using System.Collections.Concurrent;
using Microsoft.Data.Sqlite;

namespace Zarn.League.Storage;

/// <summary>The league's database. One write runs at a time, and is saved whole or not at all; reads go on beside it.</summary>
internal sealed class Database : IDisposable
{
    /// <summary>Marks files that hold the number of their form: "ZARN" in ASCII.</summary>
    private const int Numbered = 0x5A41524E;

    private const string WriteAhead = "pragma journal_mode = wal";

    // SQLite's error codes for a file that it can't read.
    private const int Corrupt = 11, NotADatabase = 26;

    // Its error codes when the file is in use, or the disk is full, gone or can't be written to.
    private const int Busy = 5, Locked = 6, ReadOnly = 8, BrokenDisk = 10, Full = 13, CantOpen = 14;

    private static readonly TimeSpan _longestWrite = TimeSpan.FromSeconds(5);

    private readonly string _file;
    private readonly string _connection;
    private readonly FileStream _lock;
    private readonly SemaphoreSlim _turn = new(1, 1);
    private readonly ConcurrentBag<Db> _readers = [];
    private readonly Db _writer;

    /// <summary>
    /// Opens the folder's database or makes an empty one. A damaged file is put aside, and a new one is made of what can be read of it.
    /// </summary>
    /// <exception cref="IOException">Another league uses the folder.</exception>
    public Database(string folder, Action<string> log)
    {
        Directory.CreateDirectory(folder);
        KeepToOwner(folder, log);
        _lock = Claim(folder);
        _file = Path.Combine(folder, "league.db");
        _connection = new SqliteConnectionStringBuilder { DataSource = _file, Pooling = false }.ToString();
        try
        {
            _writer = OpenWriter(log);
        }
        catch
        {
            // Else another attempt to open it would find the folder in use.
            _lock.Dispose();
            throw;
        }
    }

    private static FileStream Claim(string folder)
    {
        string file = Path.Combine(folder, "league.lock");
        try
        {
            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException taken) when (File.Exists(file))
        {
            throw new IOException($"Another league uses {folder}.", taken);
        }
    }

    /// <summary>
    /// Lets only the owner of the folder read it. Tickets and passwords are hashed, but what players do and buy is private too.
    /// </summary>
    private static void KeepToOwner(string folder, Action<string> log)
    {
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (UnauthorizedAccessException)
        {
            log($"{folder} belongs to somebody else, who decides who can read it.");
        }
    }

    /// <summary>Whether the trouble keeps everything from being saved, not only this change.</summary>
    public static bool IsStuck(Exception trouble) =>
        trouble is SqliteException { SqliteErrorCode: Busy or Locked or ReadOnly or BrokenDisk or Full or CantOpen };

    /// <summary>Whether the operating system forbids to open or write the file.</summary>
    public static bool IsForbidden(Exception trouble) => trouble is SqliteException { SqliteErrorCode: ReadOnly or CantOpen };

    /// <summary>Whether the disk is full.</summary>
    public static bool IsFull(Exception trouble) => trouble is SqliteException { SqliteErrorCode: Full };

    /// <summary>Whether a file, or a part of it, can't be read.</summary>
    public static bool IsDamaged(Exception trouble) => trouble is SqliteException { SqliteErrorCode: Corrupt or NotADatabase };

    private Db OpenWriter(Action<string> log)
    {
        // The league was cut off after it had saved what could be read, but before it had exchanged the files.
        if (File.Exists(Saved))
            Exchange();
        if (Damage() is { } damage)
            Save(damage, log);
        return new Db(_connection, WriteAhead);
    }

    /// <summary>The file with what could be read of a damaged one. It has this name only once it is complete.</summary>
    private string Saved => $"{_file}.saved";

    /// <summary>What is wrong with the file, or null when it is sound.</summary>
    private string? Damage()
    {
        try
        {
            using var db = new Db(_connection, WriteAhead);
            return db.First(
                $"""
                select name || ': ' || quick_check from sqlite_master, pragma_quick_check(name) where type = 'table' and quick_check <> 'ok'
                """,
                row => row.Text(0));
        }
        catch (SqliteException damage) when (IsDamaged(damage))
        {
            return damage.Message;
        }
    }

    private void Save(string damage, Action<string> log)
    {
        string saving = $"{_file}.saving", outcome = "what could be read goes on";
        try
        {
            Salvage.Save(_file, saving);
            File.Move(saving, Saved);
        }
        catch (SqliteException nothing) when (IsDamaged(nothing))
        {
            File.Delete(saving);
            outcome = "a new league begins";
        }
        string aside = Exchange();
        log($"The league's data is damaged ({damage.ReplaceLineEndings(" ")}). It is now in {aside}, and {outcome}.");
    }

    /// <summary>Puts the damaged file aside and the saved one in its place. If it is cut off at any point, it can be repeated.</summary>
    private string Exchange()
    {
        string aside = $"{_file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
        foreach (string part in (string[])["-wal", "-shm", ""])
            if (File.Exists(_file + part))
                File.Move(_file + part, aside + part);
        if (File.Exists(Saved))
            File.Move(Saved, _file);
        return aside;
    }

    /// <summary>
    /// Makes the tables of all areas. A file of an earlier form first goes through the migration steps that it lacks; either all of
    /// that happens or nothing.
    /// </summary>
    /// <exception cref="IOException">The file comes from a later version.</exception>
    public async Task Prepare(IEnumerable<string> tables, IReadOnlyList<Action<Db>> steps)
    {
        await Write(db =>
        {
            bool isNew = !db.Any($"select 1 from sqlite_master");
            long form = db.Count($"pragma application_id") == Numbered ? db.Count($"pragma user_version") : 0;
            if (form > steps.Count)
                throw new IOException("The league's data comes from a newer version of the game.");
            if (!isNew)
                foreach (Action<Db> step in steps.Skip((int)form))
                    step(db);
            db.Script(string.Join('\n', tables));
            if (isNew || form < steps.Count)
                db.Script($"pragma application_id = {Numbered}; pragma user_version = {steps.Count}");
        });
    }

    /// <summary>
    /// Runs the work in a transaction of its own. The work must not wait for anything, and must not call this again: pass its
    /// <see cref="Db"/> on to whatever it calls.
    /// </summary>
    public async Task<T> Write<T>(Func<Db, T> work, CancellationToken cancel = default)
    {
        await _turn.WaitAsync(cancel);
        try
        {
            _writer.Begin(write: true);
            T result;
            try
            {
                result = work(_writer);
                _writer.Commit();
            }
            catch
            {
                _writer.Undo();
                throw;
            }
            _writer.Finish();
            return result;
        }
        finally
        {
            _turn.Release();
        }
    }

    /// <inheritdoc cref="Write{T}"/>
    public Task Write(Action<Db> work, CancellationToken cancel = default) => Write(db =>
    {
        work(db);
        return true;
    }, cancel);

    /// <summary>Runs the work on the database as it is at one moment.</summary>
    public T Read<T>(Func<Db, T> work)
    {
        Db db = _readers.TryTake(out Db? idle) ? idle : new Db(_connection);
        db.Begin(write: false);
        try
        {
            return work(db);
        }
        finally
        {
            db.Undo();
            _readers.Add(db);
        }
    }

    /// <summary>Waits for a write that has begun.</summary>
    public void Dispose()
    {
        _turn.Wait(_longestWrite);
        foreach (Db reader in _readers)
            reader.Dispose();
        _writer.Dispose();
        _turn.Dispose();
        _lock.Dispose();
    }
}
