using System.IO;
using System.Linq;

namespace Brisvale.Builder;

/// <summary>A row of a table in a text that a writer edits.</summary>
sealed class TableRow(string file, int line, string[] columns, string[] cells)
{
    const string Nothing = "–";

    /// <summary>Empty for a dash.</summary>
    /// <exception cref="FormatException">The table has no such column, or the row is too short.</exception>
    public string this[string column] => Array.IndexOf(columns, column) is >= 0 and var i && i < cells.Length
        ? cells[i] == Nothing ? "" : cells[i]
        : throw new FormatException($"the row has nothing under \"{column}\"");

    /// <summary>The rows of all tables of the file that have this column.</summary>
    public static List<TableRow> Read(Generation work, string file, string column)
    {
        List<TableRow> rows = [];
        string[]? columns = null;
        foreach (var (index, text) in work.Has(file) ? File.ReadLines(work.PathOf(file)).Index() : [])
        {
            var cells = text.Trim().Trim('|').Split('|', StringSplitOptions.TrimEntries);
            if (!text.StartsWith('|')) columns = null;
            else if (columns is null) columns = cells;
            else if (!text.StartsWith("|-") && columns.Contains(column)) rows.Add(new TableRow(file, index + 1, columns, cells));
        }

        return rows;
    }

    public string[] List(string column, string separator = ",") =>
        this[column].Split(separator, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <inheritdoc cref="Numbers.Read"/>
    public float Number(string column, float least, float most) => Numbers.Read(this[column], column, least, most);

    /// <summary>What is wrong with the row becomes a fault at its line.</summary>
    public void Use(Generation work, Action use)
    {
        try
        {
            use();
        }
        catch (FormatException e)
        {
            work.Fault(file, line, e.Message);
        }
    }
}
