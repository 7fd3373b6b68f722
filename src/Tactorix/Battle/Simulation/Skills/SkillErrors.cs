namespace Tactorix.Battle.Simulation.Skills;

/// <summary>A broken skill text costs the skill, never the fight.</summary>
internal static class SkillErrors
{
    public static void Report(string skillName, Exception e) => Log.Error($"Error in skill {skillName}\n{e.Message}\n{e.StackTrace}");
}
