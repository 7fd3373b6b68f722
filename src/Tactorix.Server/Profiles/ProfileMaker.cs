/*
 * Creates a player's row through the Db it is given and returns the new id. Make fills only the
 * save bits that need a value of their own; Profile.Bit adds the others at their first change.
 * Starting amounts come from the game constants, and test accounts also skip the first lessons.
 * The row is inserted before the welcome bonus is given for its id.
 */
using System.Text.Json;
using Tactorix.Config.Currencies;
using Tactorix.Serialization.Tables;
using Tactorix.Server.Content;
using Tactorix.Server.Http;
using Tactorix.Server.Leagues;
using Tactorix.Server.Logins;
using Tactorix.Server.Rewards;
using Tactorix.Server.Storage;
using Tactorix.Server.Updates;

namespace Tactorix.Server.Profiles;

/// <summary>Makes new players.</summary>
internal sealed class ProfileMaker(ServerOptions options, LiveContent content, TimeProvider time)
{
    private const string TestGroup = "default";

    /// <summary>Returns the new profile's id.</summary>
    public string Make(Db db)
    {
        var now = time.GetUtcNow().UtcDateTime;
        var constants = GameConstants.Of(content.Now);
        var (resources, items) = (new JsonObject(), new JsonObject());
        // Every resource gets an entry, 0 where the constants have no start_resource_ value for
        // it.
        foreach (var resource in Enum.GetNames<ResourceType>())
            resources[resource] = constants.Number("start_resource_" + resource) ?? 0;
        foreach (var resource in CountedItems.Names)
            items[resource] = constants.Number("start_resource_" + resource) ?? 0;
        var bits = new JsonObject();
        Start("ResourceBit")["resources"] = resources;
        Start("ItemBit")["itemCollection"] = items;
        // The first row's id is taken. With an empty table the bit is left out, and clients fall
        // back on its initial values.
        if (content.Now.Columns<GemFundConfigData>("GemFund").id is [var fund, ..])
            Start("GemFundBit")["GemFundId"] = int.Parse(fund);
        if (options.TestAccounts)
            EndFirstLessons(Start("TutorialBit"));
        var pvp = new PvpRecord();
        pvp.player.season = Season.At(now).Number;
        var id = Secrets.NewProfileId();
        // Without a column list the values must follow the table's column order. $3 serves as both
        // creation date and last visit; the literal zeros are revision and fame.
        db.Run(
            "INSERT INTO profile VALUES ($1, $2, $3, $4, $5, $6, 0, $3, 0, $7, $8)",
            id, Secrets.NewRedeemCode(), Answers.Date(now), options.Country, TestGroup,
            options.TestAccounts, bits.ToJsonString(Answers.Options), JsonSerializer.Serialize(pvp));
        DailyBonuses.Welcome(db, id, now);
        return id;

        // Returns the same object that it puts into bits, so what the caller sets on it is saved.
        JsonObject Start(string name)
        {
            var bit = SaveBits.Make(name, Answers.Date(now));
            bits[name] = bit;
            return bit;
        }
    }

    /// <summary>Testers begin behind them and the newcomer's games: the final lesson and all above it in the table.</summary>
    private void EndFirstLessons(JsonObject bit)
    {
        bit["newbie_step"] = content.Now.Columns<NewbieFlowConfigData>("NewbieFlow").id.Count;
        bit["newbie_complete"] = true;
        bit["is_completed"] = true;
        var table = content.Now.Columns<TutorialConfigData>("Tutorial");
        // With the final lesson at index 4, the first 5 rows are marked complete. If no row says
        // "true", IndexOf gives -1 and none is marked.
        foreach (var id in table.id.Take(table.is_final_tutor.IndexOf("true") + 1))
            bit.Map("tutorials")[id] = new JsonObject { ["current_step"] = 0, ["is_complete"] = true, ["is_applied"] = true };
    }
}
