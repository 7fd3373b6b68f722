/*
 * Copies the rows of one table into static properties, which callers read without holding a
 * helper. The constructor names the table, sets the values to zero and then reads if it is asked
 * to; otherwise the zeros stay until ReadObjectsListFromConfig is called. Each row goes through
 * Read, which picks the property by the row's id.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;
using static Tactorix.Config.GameConstants.ConstantRules;

namespace Tactorix.Config.GameConstants;

/// <summary>The table "MultichestConst": chances and price of the multichest, 0 until it is read.</summary>
public sealed class MultichestConstantsDataHelper : XMLHandler
{
    public MultichestConstantsDataHelper(bool read_xml)
    {
        _initPaths("MultichestConst");
        // These properties are static, so creating a second helper also wipes what an earlier one
        // has read.
        multichestGuaranteedChance = 0;
        multichestRandomChance = 0;
        multichestGuaranteedIncrease = 0;
        multichestCost = 0;
        if (read_xml)
            ReadObjectsListFromConfig();
    }

    public static int multichestGuaranteedChance { get; private set; }

    public static int multichestRandomChance { get; private set; }

    public static int multichestGuaranteedIncrease { get; private set; }

    /// <summary>Gems for the next card.</summary>
    public static int multichestCost { get; private set; }

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        // Without a table nothing is assigned, and the values from before the call remain.
        if (ReadXmlObjectFromZipFile<MultichestConstantsConfigStaticData>() is { } table)
            ReadRows(table.const_id, "constant", i => Read(table.const_id[i], table.const_value[i]));
    }

    private static void Read(string id, string value)
    {
        // An unknown id is ignored, and a constant without a row keeps its former value. If an id
        // is repeated, the row read last wins.
        switch (id)
        {
            case "multichest_guaranteed_chance": multichestGuaranteedChance = Int(value); break;
            case "multichest_random_chance": multichestRandomChance = Int(value); break;
            case "multichest_guaranteed_increase": multichestGuaranteedIncrease = Int(value); break;
            case "multichest_cost": multichestCost = Int(value); break;
        }
    }
}
