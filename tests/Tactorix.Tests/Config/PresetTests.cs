/*
 * Checks the curves that give a value for a level, from their text columns to the finished number.
 * Most tests build a curve straight from a one-row table; the others store that table, so that
 * PresetDataHelper reads it and PresetInfo finds the curve by name.
 */
using Tactorix.Config.Presets;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Config;

public class PresetTests : TableTest
{
    /// <summary>
    /// With 5 levels between key values the second stretch begins at level 6, and a stretch is
    /// crossed in 4 steps. Level 7 is one step in: 20 + 10 * 1/4 = 22.5. With 50% only half of the
    /// rise is made, so level 5 gives 15. Past the last key value the curve stays flat.
    /// </summary>
    [Theory]
    [InlineData("10,20,30", "5", "1", 1, 10)]
    [InlineData("10,20,30", "5", "1", 3, 15)]
    [InlineData("10,20,30", "5", "1", 5, 20)] // a straight curve is there one level early
    [InlineData("10,20,30", "5", "1", 7, 22.5)]
    [InlineData("10,20,30", "5", "1", 99, 30)]
    [InlineData("10,20,30", "5", "0", 5, 10)] // steps
    [InlineData("10,20,30", "5", "50%", 5, 15)]
    [InlineData("1,2,3,4", "1:1,3:4", "1", 3, 3)] // four levels apart from the third key value on
    [InlineData("1,2,3,4", "1:1,3:4", "1", 7, 4)]
    [InlineData("10,20,30", "5", "1:0,2:1", 9, 27.5)]
    public void A_curve_runs_through_its_key_values(string keys, string between, string linear, int level, double value) =>
        Assert.Equal((decimal)value, Curve(keys, between, linear).GetValue(level, 1));

    [Fact]
    public void Halves_round_to_the_even_number()
    {
        var curve = Curve("2.5,3.5,-0.5", "1", "1");

        Assert.Equal([2, 4], [curve.GetValueRoundedToNearest(1, 1), curve.GetValueRoundedToNearest(2, 1)]);
        // Down means towards minus infinity: -0.5 becomes -1, not 0.
        Assert.Equal(-1, curve.GetValueRoundedDown(3, 1));
        Assert.Throws<ArgumentOutOfRangeException>(() => curve.GetValue(0, 1));
    }

    [Fact]
    public void A_reference_names_a_curve_and_a_factor()
    {
        Store("Presets", Table("10,20", "1", "1"));
        Locator.Register<IPresetDataHelper>(new PresetDataHelper(read_xml: true));

        // Level 2 of the curve is 20, and the factor 1.5 makes it 30.
        Assert.Equal(30, new PresetInfo("curve:1.5").GetValueRoundedDown(2));
        Assert.Throws<KeyNotFoundException>(() => new PresetInfo("curl:1"));
        Assert.ThrowsAny<Exception>(() => new PresetInfo("curve"));
    }

    [Fact]
    public void A_bad_curve_stops_the_table_and_is_named()
    {
        Store("Presets", Table("10,2x", "1", "1"));

        Assert.StartsWith("Cant parse preset curve!", Assert.Throws<InvalidDataException>(() => new PresetDataHelper(true)).Message);
    }

    private static PresetData Curve(string keys, string between, string linear) => new(Table(keys, between, linear), 0);

    private static PresetConfigStaticData Table(string keys, string between, string linear) =>
        new() { id = ["curve"], key_values = [keys], levels_between = [between], linear_percent = [linear] };
}
