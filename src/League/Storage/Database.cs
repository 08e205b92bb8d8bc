using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Zarn.League.Storage;

/// <summary>What the league keeps. One write runs at a time and is whole or not there at all; reads go on beside it.</summary>
internal sealed class Database : IDisposable
{
    private const string WriteAhead = "pragma journal_mode = wal";

    // SQLite's own numbers for a file that it can't read.
    private const int Corrupt = 11, NotADatabase = 26;

    private static readonly TimeSpan _longestWrite = TimeSpan.FromSeconds(5);

    private readonly string _connection;
    private readonly FileStream _lock;
    private readonly SemaphoreSlim _turn = new(1, 1);
    private readonly ConcurrentBag<Db> _readers = [];
    private readonly Db _writer;

    /// <summary>Opens the folder's database or makes an empty one. A damaged one is put aside, since nobody could play with it.</summary>
    /// <exception cref="IOException">Another league uses the folder.</exception>
    public Database(string folder, Action<string> log)
    {
        Directory.CreateDirectory(folder);
        _lock = new FileStream(Path.Combine(folder, "league.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        string file = Path.Combine(folder, "league.db");
        _connection = new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString();
        try
        {
            _writer = OpenWriter(file, log);
        }
        catch
        {
            // Whoever tries again must not find the folder in use.
            _lock.Dispose();
            throw;
        }
    }

    private Db OpenWriter(string file, Action<string> log)
    {
        try
        {
            return new Db(_connection, WriteAhead);
        }
        catch (SqliteException damage) when (damage.SqliteErrorCode is Corrupt or NotADatabase)
        {
            string aside = $"{file}.damaged-{DateTime.UtcNow:yyyyMMdd-HHmmss}";
            log($"The league's data is damaged ({damage.Message}). It is now in {aside}, and a new league begins.");
            foreach (string part in (string[])["", "-wal", "-shm"])
                if (File.Exists(file + part))
                    File.Move(file + part, aside + part);
            return new Db(_connection, WriteAhead);
        }
    }

    /// <summary>Makes the tables of all areas in one step, and does nothing when they are already there.</summary>
    public void MakeTables(IEnumerable<string> tables)
    {
        string script = string.Join('\n', tables);
        int version = BitConverter.ToInt32(SHA256.HashData(Encoding.UTF8.GetBytes(script)));
        if (_writer.Count($"pragma user_version") != version)
            _writer.Script($"begin immediate; {script} pragma user_version = {version}; commit");
    }

    /// <summary>
    /// Runs the work in a transaction of its own. It must not wait for anything, and must not call this again: whoever
    /// is called from a write is handed its <see cref="Db"/>.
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

    /// <summary>Runs the work on one moment's state.</summary>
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

    /// <summary>Lets a write that has begun end first.</summary>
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
