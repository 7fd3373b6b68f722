namespace Tactorix.Battle.Simulation.Skills;

/// <summary>Logs errors of skills, which must not stop a fight.</summary>
internal static class SkillErrors
{
    public static void Report(string skillName, Exception e) => Log.Error($"Error in skill {skillName}\n{e.Message}\n{e.StackTrace}");
}
