using System.Globalization;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Zarn.League.Storage;

/// <summary>
/// One transaction on the league's database. Statements are interpolated strings whose holes become parameters, so
/// nothing from outside is ever read as SQL: <c>db.Run($"delete from claims where id = {id}")</c>.
/// </summary>
/// <remarks>
/// Ids are kept as text, times as Unix milliseconds, switches as 0 and 1. A list of ids goes into
/// <c>in (select value from json_each({ids}))</c>.
/// </remarks>
internal sealed class Db : IDisposable
{
    private readonly SqliteConnection _connection;
    private readonly Dictionary<string, SqliteCommand> _prepared = [];
    private readonly List<Action> _whenDone = [];

    public Db(string connection, string settings = "")
    {
        _connection = new SqliteConnection(connection);
        try
        {
            _connection.Open();
            Script($"pragma synchronous = normal; pragma busy_timeout = 5000; pragma foreign_keys = on; {settings}");
        }
        catch
        {
            _connection.Dispose();
            throw;
        }
    }

    /// <summary>Whether the transaction is still open. SQLite rolls it back by itself after some errors, such as a full disk.</summary>
    private bool IsOpen => SQLitePCL.raw.sqlite3_get_autocommit(_connection.Handle) == 0;

    /// <summary>The file's size after this transaction, in bytes.</summary>
    public long Size => Count($"select page_count * page_size from pragma_page_count, pragma_page_size");

    /// <summary>Runs a statement and tells how many rows it changed.</summary>
    public int Run(FormattableString sql) => Prepare(sql).ExecuteNonQuery();

    public List<T> All<T>(FormattableString sql, Func<Row, T> read)
    {
        using SqliteDataReader reader = Prepare(sql).ExecuteReader();
        List<T> rows = [];
        while (reader.Read())
            rows.Add(read(new Row(reader)));
        return rows;
    }

    /// <summary>The first row, or the type's default when there is none.</summary>
    public T? First<T>(FormattableString sql, Func<Row, T> read)
    {
        using SqliteDataReader reader = Prepare(sql).ExecuteReader();
        return reader.Read() ? read(new Row(reader)) : default;
    }

    public bool Any(FormattableString sql) => First(sql, _ => true);

    public long Count(FormattableString sql) => First(sql, row => row.Long(0));

    /// <summary>
    /// Runs an action once the transaction is on disk, in the order of the writes; never when it is rolled back. It must be quick and
    /// mustn't fail.
    /// </summary>
    public void WhenDone(Action action) => _whenDone.Add(action);

    /// <summary>When the work throws, undoes what it did but keeps the rest of the transaction.</summary>
    public T Attempt<T>(Func<T> work)
    {
        int before = _whenDone.Count;
        Script("savepoint attempt");
        try
        {
            T result = work();
            Script("release attempt");
            return result;
        }
        catch
        {
            if (IsOpen)
                Script("rollback to attempt; release attempt");
            _whenDone.RemoveRange(before, _whenDone.Count - before);
            throw;
        }
    }

    internal void Begin(bool write) => Script(write ? "begin immediate" : "begin");

    internal void Commit() => Script("commit");

    /// <summary>Runs the actions that waited for the transaction to be on disk.</summary>
    internal void Finish()
    {
        Action[] actions = [.. _whenDone];
        _whenDone.Clear();
        foreach (Action action in actions)
            action();
    }

    internal void Undo()
    {
        _whenDone.Clear();
        if (IsOpen)
            Script("rollback");
    }

    internal void Script(string sql)
    {
        using SqliteCommand command = _connection.CreateCommand();
        // Nothing from outside comes here, only constants of this folder and the areas' table definitions.
        command.CommandText = sql;
        command.ExecuteNonQuery();
    }

    public void Dispose()
    {
        foreach (SqliteCommand command in _prepared.Values)
            command.Dispose();
        _connection.Dispose();
    }

    private SqliteCommand Prepare(FormattableString sql)
    {
        if (!_prepared.TryGetValue(sql.Format, out SqliteCommand? command))
        {
            command = _connection.CreateCommand();
            object[] names = [.. Enumerable.Range(1, sql.ArgumentCount).Select(n => $"?{n}")];
            // The holes are replaced by parameters.
            command.CommandText = string.Format(CultureInfo.InvariantCulture, sql.Format, names);
            foreach (object name in names)
                command.Parameters.Add(new SqliteParameter { ParameterName = (string)name });
            _prepared.Add(sql.Format, command);
        }
        for (int i = 0; i < sql.ArgumentCount; i++)
            command.Parameters[i].Value = Stored(sql.GetArgument(i));
        return command;
    }

    private static object Stored(object? value) => value switch
    {
        null => DBNull.Value,
        Guid id => id.ToString("D"),
        DateTime time => (long)(time - DateTime.UnixEpoch).TotalMilliseconds,
        bool yes => yes ? 1L : 0L,
        Enum member => Convert.ToInt64(member, CultureInfo.InvariantCulture),
        IEnumerable<Guid> or IEnumerable<string> or IEnumerable<int> => JsonSerializer.Serialize(value),
        _ => value,
    };
}
