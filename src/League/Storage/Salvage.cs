using Microsoft.Data.Sqlite;

namespace Zarn.League.Storage;

/// <summary>
/// Makes a new file of all that can be read in a damaged one. The tables of the current season are kept whole or not at all: the league
/// plays and plans again what is missing.
/// </summary>
internal sealed class Salvage : IDisposable
{
    /// <summary>Tables that are emptied together when one of them is damaged.</summary>
    private static readonly string[] _season = ["seasons", "games", "contests", "forecasts", "game_news", "last_news"], _events = ["contests", "forecasts"];

    private readonly string _damaged;
    private readonly SqliteConnection _saved;

    private Salvage(string damaged, string saved) => (_damaged, _saved) = (damaged, Open(saved));

    /// <exception cref="SqliteException">Nothing can be read, or the disk is full.</exception>
    public static void Save(string damaged, string saved)
    {
        File.Delete(saved);
        using var salvage = new Salvage(damaged, saved);
        salvage.Save();
    }

    public void Dispose() => _saved.Dispose();

    private void Save()
    {
        string[] form, tables;
        Run("begin");
        using (SqliteConnection damaged = Open(_damaged))
        {
            foreach (string make in Ask(damaged, "select sql from sqlite_master where type in ('table', 'index') and sql is not null order by type desc"))
                Run(make);
            form = [.. Ask(damaged, "pragma application_id"), .. Ask(damaged, "pragma user_version")];
        }
        tables = Ask(_saved, "select name from sqlite_master where type = 'table'");
        HashSet<string> broken = [.. tables.Where(table => !Copy(table))];
        foreach (string lost in broken.Overlaps(["seasons", "games"]) ? _season : broken.Overlaps(_events) ? _events : [])
            Run($"delete from {lost}");
        if (broken.Contains("profiles"))
            RestoreProfiles(tables);
        // Rows that are deleted here may have rows of their own that refer to them.
        while (tables.Sum(ForgetOrphans) > 0)
            continue;
        Run($"pragma application_id = {form[0]}; pragma user_version = {form[1]}; commit");
    }

    /// <returns>Whether the table was whole.</returns>
    private bool Copy(string table)
    {
        if (CopyRows(table, ""))
            return true;
        // Has read the rows up to the damage; now those behind it, from the end backwards.
        string[] key = Ask(_saved, $"select wr from pragma_table_list('{table}')") is ["1"]
            ? Ask(_saved, $"select name from pragma_table_info('{table}') where pk > 0 order by pk")
            : ["rowid"];
        CopyRows(table, $"order by {string.Join(", ", key.Select(column => $"{column} desc"))}");
        return false;
    }

    /// <returns>Whether there was no damage on the way.</returns>
    private bool CopyRows(string table, string order)
    {
        // A connection that has met damage reads nothing more, so each attempt has its own.
        using SqliteConnection damaged = Open(_damaged);
        using SqliteCommand read = Command(damaged, $"select * from {table} {order}");
        try
        {
            using SqliteDataReader rows = read.ExecuteReader();
            SqliteParameter[] values = [.. Enumerable.Range(0, rows.FieldCount).Select(column => new SqliteParameter($"$column{column}", null))];
            using SqliteCommand write = Command(_saved, $"insert or ignore into {table} values ({string.Join(", ", values.Select(value => value.ParameterName))})");
            write.Parameters.AddRange(values);
            while (rows.Read())
            {
                for (int column = 0; column < values.Length; column++)
                    values[column].Value = rows.GetValue(column);
                write.ExecuteNonQuery();
            }
            return true;
        }
        catch (SqliteException damage) when (Database.IsDamaged(damage))
        {
            return false;
        }
    }

    /// <summary>
    /// Makes up the lost rows of profiles, because all that a player owns refers to them. The time as number of the last notice is
    /// above all earlier ones.
    /// </summary>
    private void RestoreProfiles(string[] tables)
    {
        foreach (string table in tables)
            foreach (string column in Ask(_saved, $"select \"from\" from pragma_foreign_key_list('{table}') where \"table\" = 'profiles'"))
                Run($"""
                    insert or ignore into profiles (id, platform_name, created, last_notice)
                    select distinct {column}, 'Guest', 0, unixepoch() from {table} where {column} is not null
                    """);
    }

    /// <summary>Deletes rows that refer to a lost one, or clears the reference, as if the lost one had been deleted.</summary>
    private int ForgetOrphans(string table) => Ask(_saved, $"""
        select iif(on_delete = 'CASCADE', 'delete from {table}', 'update {table} set ' || "from" || ' = null')
            || ' where ' || "from" || ' not in (select ' || parents.name || ' from ' || "table" || ')'
        from pragma_foreign_key_list('{table}') links join pragma_table_info("table") parents on parents.pk > 0
        """).Sum(Run);

    private static SqliteConnection Open(string file)
    {
        var db = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false, ForeignKeys = false }.ToString());
        db.Open();
        return db;
    }

    private int Run(string sql)
    {
        using SqliteCommand command = Command(_saved, sql);
        return command.ExecuteNonQuery();
    }

    private static string[] Ask(SqliteConnection db, string sql)
    {
        using SqliteCommand command = Command(db, sql);
        using SqliteDataReader rows = command.ExecuteReader();
        List<string> found = [];
        while (rows.Read())
            found.Add(rows.GetString(0));
        return [.. found];
    }

    private static SqliteCommand Command(SqliteConnection db, string sql)
    {
        SqliteCommand command = db.CreateCommand();
        // Only the names of the league's own tables and columns come here.
        command.CommandText = sql;
        return command;
    }
}
