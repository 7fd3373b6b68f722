/*
 * Runs the readers over the built tables, so a fault in the content or a reader shows up here and
 * not in the game. ReadCompiled fills the static collections and constants, which the tests then
 * inspect. Reflection finds the readers and the constants, so new ones are checked without a
 * change here.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Pve;
using Tactorix.Config.Tables;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Startup;

namespace Tactorix.Tests.Config;

/// <summary>The game's own tables, as the content compiler has left them.</summary>
public class RealContentTests : GameTest
{
    [Fact]
    public void Every_reader_reads_its_table_without_a_complaint()
    {
        TableReaders.ReadCompiled(BuiltContent.Tables);

        Assert.NotEmpty(BossesDataHelper.Bosses);
        Assert.NotEmpty(FeatureDataHelper.Features);
    }

    [Fact]
    public void No_reader_is_left_out()
    {
        // Tables that the game never loads, so that the content has none of them.
        string[] never = ["LevelsAutoGeneration", "GuildConstants", "GuildRanks", "SingleMissions", "MissionRank", "MissionSlots"];
        var readers = typeof(XMLHandler).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(XMLHandler)) && type.GetConstructor([typeof(bool)]) != null)
            .Select(type => ((XMLHandler)Activator.CreateInstance(type, [false])!).Config_Name);

        Assert.Empty(readers.Except(never).Except(TableReaders.Make().Keys));
    }

    [Fact]
    public void Every_constant_can_be_read()
    {
        TableReaders.ReadCompiled(BuiltContent.Tables);

        string[] unreadable =
        [
            .. Unreadable(Constants.instance!), .. Unreadable(InfraConstants.instance!), .. Unreadable(PveConstants.instance!),
        ];
        // All faults are gathered first, so one run names every bad constant.
        Assert.True(unreadable.Length == 0, string.Join('\n', unreadable));
    }

    [Fact]
    public void Every_named_condition_can_be_judged()
    {
        TableReaders.ReadCompiled(BuiltContent.Tables);

        // The answer does not matter; a condition fails the test only by throwing.
        Assert.All(UniqueUnlocks.UniqueUnlocksValues.Keys, id => UniqueUnlocks.Unlocked(id));
    }

    [Theory]
    [InlineData(Language.English)]
    [InlineData(Language.Russian)]
    [InlineData(Language.German)]
    public void The_first_screens_have_texts_before_any_download(Language language)
    {
        // The engine is started afresh on the built content. The language is stored before
        // Localization is first used, because it is expected to come up in that language straight
        // away.
        Engine.Shutdown();
        Engine.Start(Host, new() { ContentFolder = BuiltContent.Folder, DataFolder = DataFolder });
        Preferences.SetString(Localization.PREFERED_LANGUAGE_KEY, language.ToString());

        Assert.Equal(language, Localization.instance.currentLanguage);
        Assert.True(Localization.LoadedAndReady);
        Assert.NotEmpty(Localization.instance.GetAllLocalizationKeys());
    }

    /// <summary>
    /// Calls each public getter and notes those that throw, with the property's name.
    /// </summary>
    private static List<string> Unreadable(XMLHandler constants)
    {
        var faults = new List<string>();
        // MagicItemDisassembleReward needs rewards.
        foreach (var value in constants.GetType().GetProperties().Where(p => p.Name != nameof(Constants.MagicItemDisassembleReward)))
            try
            {
                value.GetValue(constants);
            }
            catch (System.Reflection.TargetInvocationException e)
            {
                faults.Add($"{value.Name}: {e.InnerException!.Message}");
            }
        return faults;
    }
}
