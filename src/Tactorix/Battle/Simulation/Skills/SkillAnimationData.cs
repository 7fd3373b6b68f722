/*
 * Parses the cells of a skill row once, when it is created, and then serves the stored results.
 */
using System.Globalization;
using Tactorix.Battle.Data.Skills;

namespace Tactorix.Battle.Simulation.Skills;

/// <summary>The times and animations of one row of "Skills".</summary>
public sealed class SkillAnimationData(SkillRow row) : ISkillAnimationData
{
    private readonly string[] _castAnimations = Animations(row.CastAnimations);
    private readonly string[] _activationAnimations = Animations(row.ActivationAnimations);
    private readonly string[] _performAnimations = Animations(row.PerformAnimations);

    public float castTime { get; } = Seconds(row.CastTime);
    public float activationTime { get; } = Seconds(row.ActivationTime);

    public IReadOnlyList<string> GetCastAnimations() => _castAnimations;
    public IReadOnlyList<string> GetActivationAnimations() => _activationAnimations;
    public IReadOnlyList<string> GetPerformAnimations() => _performAnimations;

    private static string[] Animations(string cell) => SkillStaticData.Split(SkillStaticData.Clean(cell), ',');

    /// <summary>
    /// A decimal comma works like a point, whatever the culture of the machine: "0,5" and "0.5"
    /// both give 0.5. A cell that isn't a number gives -1, which SkillPerformerCore treats like 0,
    /// so the stage passes at once without a timer.
    /// </summary>
    private static float Seconds(string cell) =>
        float.TryParse(SkillStaticData.Clean(cell).Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var time)
            ? time
            : -1;
}
