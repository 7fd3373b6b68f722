/*
 * Checks how XMLHandler turns a stored file into a table: decoding by column name, missing and
 * damaged files, rows with gaps, and names refused as paths. The nested Reader opens the handler's
 * reading methods to the tests. A test stores its bytes first and then reads them through a Reader
 * made for the same table name, and ExpectLogged confirms the failures that are also reported.
 */
using System.Text;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Config;

public class TableReaderTests : TableTest
{
    [Fact]
    public void A_table_is_decoded_by_column_and_foreign_columns_are_ignored()
    {
        // "later" sits between the two known columns, so decoding by position would put "x" and
        // "y" into value.
        Store(
            "Constants", new Dictionary<string, List<string?>> { ["name"] = ["a", "b"], ["later"] = ["x", "y"], ["value"] = ["1", null] });

        var table = new Reader("Constants").Read()!;

        Assert.Equal(["a", "b"], table.name);
        Assert.Equal<string?>(["1", null], table.value);
    }

    [Fact]
    public void Another_table_is_found_beside_the_readers_own()
    {
        // Only Constants_2 is stored; the reader's own table does not exist and must not be
        // needed.
        Store("Constants_2", new ConstantsConfigData { name = ["a"], value = ["2"] });

        Assert.Equal(["2"], new Reader("Constants").Read("Constants_2")!.value);
    }

    [Fact]
    public void A_table_that_is_not_listed_is_reported_and_absent()
    {
        Assert.Null(new Reader("Constants").Read());
        ExpectLogged("Config Constants not found in ");
    }

    [Fact]
    public void Damaged_files_fail()
    {
        // Each stage overwrites the same file: bytes that are no gzip, a packed number, a packed
        // null, and a table cut in half.
        StoreBytes("Constants", [1, 2, 3]);
        Assert.Throws<InvalidDataException>(() => new Reader("Constants").Read());

        Store("Constants", 5);
        Assert.ThrowsAny<Exception>(() => new Reader("Constants").Read());
        ExpectLogged("Cannot Deserialize to MessagePack format");

        Store("Constants", (ConstantsConfigData?)null);
        Assert.Throws<InvalidDataException>(() => new Reader("Constants").Read());
        ExpectLogged("There is no table in the file");

        // The varied numbers compress badly, which keeps the file long enough for the cut to lose
        // real data.
        var whole = Zip(new ConstantsConfigData { name = [.. Enumerable.Range(0, 999).Select(i => $"{i * 7919}")], value = [] });
        StoreBytes("Constants", whole[..(whole.Length / 2)]);
        Assert.ThrowsAny<Exception>(() => new Reader("Constants").Read());
        ExpectLogged("Cannot Deserialize to MessagePack format");
    }

    [Fact]
    public void Rows_without_a_column_keep_the_others()
    {
        // The bare 7 is no row and is dropped, which leaves three. The row without an id stays,
        // with a gap in that column.
        var json = """[{"id":1,"name":"a"},{"name":"b"},7,{"id":3,"name":null}]""";
        StoreBytes("Rows", ConfigsReaderUtils.GetGzipBytes(Encoding.UTF8.GetBytes(json))!);

        var table = new Reader("Rows").Rows("id", "name");

        ExpectLogged("Error in 2 row");
        Assert.Equal(3, table.Rows.Count);
        Assert.Equal("b", table.Rows[1]["name"]);
        Assert.Null(table.Rows[1].GetValueByColumn("id"));
        // GetValueByColumn answers null for a missing cell, while the indexer throws.
        Assert.Throws<KeyNotFoundException>(() => table.Rows[1]["id"]);
        table.Rows.RemoveAt(1);
        // Row numbers are current positions: after the removal the row with id 3 has moved from 2
        // to 1.
        Assert.Equal([1], table.GetRowNumbersByIdsInRange(2, 3));
    }

    [Fact]
    public void A_bad_row_is_named_with_its_place()
    {
        var failure = Assert.Throws<InvalidDataException>(() => new Reader("Fights").FailAt("golum"));

        Assert.StartsWith("Cant parse fight golum!\nno 'x' (Fights, row 2 'golum')", failure.Message);
    }

    [Theory]
    [InlineData("../Constants")]
    [InlineData("a/b")]
    [InlineData("a.b")]
    [InlineData("")]
    public void A_name_that_could_leave_the_folder_is_no_table(string name) =>
        Assert.Throws<ArgumentException>(() => ConfigsStorageManager.GetConfigFullPath(name));

    private sealed class Reader : XMLHandler
    {
        public Reader(string name) => _initPaths(name);

        /// <summary>
        /// With an empty path the reader's own table is read.
        /// </summary>
        public ConstantsConfigData? Read(string path = "") => ReadXmlObjectFromZipFile<ConstantsConfigData>(path);

        public MyDataTable Rows(params string[] columns) => _readXml([.. columns.Select(name => new ColumnItem(name, typeof(string)))])!;

        public void FailAt(string key) => ReadRows(["first", key], "fight", i =>
        {
            // Index 1 is the second key, which the message calls row 2: places are counted from
            // one.
            if (i == 1)
                throw new FormatException("no 'x'" + TableRow.Place);
        });
    }
}
