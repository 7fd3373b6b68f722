/*
 * Checks how the text cells of the skill table are taken apart: triggers, actions and animations
 * by SkillStaticData, wrapped triggers by SkillTriggerConfigData, and references with their values
 * and variables by SkillReference. SkillPlaceholders then puts such variables into other cells.
 * Text that breaks the form of a reference or a wrapped trigger ends in a FormatException, while
 * an unreadable time becomes -1.
 */
using Tactorix.Battle.Data.Skills;

namespace Tactorix.Tests.Battle.Data;

public class SkillTextTests
{
    [Fact]
    public void Cells_fall_into_entries_that_belong_together()
    {
        var skill = new SkillStaticData(new SkillRow
        {
            Name = "x", Trigger = "ATTACK:3; DAMAGED", TriggerParam = "no", StopTrigger = "TIMED",
            StopTriggerParam = "%sec%;9", Action = "STUN;\nBUFF_ATTACK", AffectingStat = "a",
            CastTime = "0,5", ActivationTime = "soon", CastAnimations = "sound:hit , alpha:1",
        });

        Assert.Equal(["ATTACK:3", "DAMAGED"], skill.GetStartTriggerData().triggers.Select(trigger => trigger.TriggerName));
        // The cell says "no", which stands for no parameter and is read as an empty text.
        Assert.All(skill.GetStartTriggerData().triggers, trigger => Assert.Equal("", trigger.TriggerParameter));
        Assert.Equal(["%sec%"], skill.GetStopTriggerData().triggers.Single().TriggerParameterRegexMatches);
        // The cell for the stats has one entry for two actions. Entries are matched by position,
        // so the second action gets null.
        Assert.Equal(
            [("STUN", "a"), ("BUFF_ATTACK", null)], skill.GetActions().Select(action => (action.ActionName, action.AffectingStat)));
        // A decimal comma is accepted, so "0,5" is 0.5; "soon" is no number and gives -1.
        Assert.Equal([0.5f, -1], [skill.GetAnimationData().castTime, skill.GetAnimationData().activationTime]);
        Assert.Equal(["sound:hit", "alpha:1"], skill.GetAnimationData().GetCastAnimations());
    }

    [Fact]
    public void A_wrapped_trigger_needs_its_brackets()
    {
        var wrapper = new SkillTriggerConfigData("ON_ACTIVE(ATTACK:%n%)", "").PreparedData;

        Assert.Equal("ATTACK:%n%", wrapper.ActiveSkillWrapperInternalSignature);
        Assert.Throws<FormatException>(() => new SkillTriggerConfigData("ON_ACTIVE", ""));
    }

    [Fact]
    public void A_reference_brings_values_and_variables()
    {
        var skill = SkillReference.Parse("fire[sec=3|count=2]", "(10,20%)");

        Assert.Equal("fire", skill.Name);
        Assert.Equal("10,20%", skill.Value);
        // The placeholders are listed with their percent signs, while the variables are named
        // without them.
        Assert.Equal("RANDOM:2;TIMED:3", SkillPlaceholders.Fill("RANDOM:%count%;TIMED:%sec%", ["%count%", "%sec%"], skill.Variables));
        Assert.Throws<KeyNotFoundException>(() => SkillPlaceholders.Fill("%more%", ["%more%"], skill.Variables));
        Assert.Throws<FormatException>(() => SkillReference.Parse("fire[sec]", "(1)"));
    }
}
