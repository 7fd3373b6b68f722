/*
 * Reads the metadata of the assembly that holds Locator to learn which service interfaces are
 * looked up, and compares them with what is registered after a start and again after a restart.
 * LookedUp gathers the types, and Check reports mismatches in both directions: a looked-up
 * interface that is missing, and an entry in Unregistered.Names that has become registered.
 */
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Tactorix.Screens.Tests.Startup;

/// <summary>Most look-ups go on without their service, so a feature that forgets its registration would just do nothing.</summary>
public sealed class CompositionTests : ScreenTest
{
    [Fact]
    public void What_the_game_looks_up_is_registered_after_each_start()
    {
        var lookedUp = LookedUp(typeof(Locator).Module).Where(type => type.IsInterface).Distinct().ToList();
        // An empty list would pass both checks, so a scan that finds too little has to fail here.
        Assert.True(lookedUp.Count > 50, "The look-ups were not found");

        Game.Rest();
        Check(lookedUp);
        Game.Restart();
        Check(lookedUp);
    }

    private static void Check(List<Type> lookedUp)
    {
        var registered = lookedUp.ToLookup(Locator.IsRegistered, type => type.Name);
        // Names in ComeAndGo are excused here and not looked at in the next line, so they may be
        // registered or not. Types are compared by simple name, without namespace.
        var forgotten = registered[false].Except(Unregistered.Names).Except(Unregistered.ComeAndGo).Order().ToList();
        var listed = registered[true].Intersect(Unregistered.Names).Order().ToList();
        Assert.True(forgotten.Count == 0, $"Register these, or add them to {nameof(Unregistered)}: {string.Join(' ', forgotten)}");
        Assert.True(listed.Count == 0, $"These are registered now; strike them from {nameof(Unregistered)}: {string.Join(' ', listed)}");
    }

    /// <summary>The compiler lists each generic method and type with the arguments that it is used with.</summary>
    private static IEnumerable<Type> LookedUp(Module game)
    {
        using var file = new PEReader(File.OpenRead(game.Assembly.Location));
        var tables = file.GetMetadataReader();
        var methods = Resolve(TableIndex.MethodSpec, token => game.ResolveMethod(token)!)
            .Where(method => method.DeclaringType == typeof(Locator)
                && method.Name is nameof(Locator.GetService) or nameof(Locator.Require) or nameof(Locator.HasService))
            .Select(method => method.GetGenericArguments()[0]);
        var caches = Resolve(TableIndex.TypeSpec, game.ResolveType)
            .Where(type => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(CachedService<>))
            .Select(type => type.GetGenericArguments()[0]);
        // The spread fills the result now, while the reader is still open.
        return [.. methods, .. caches];

        List<T> Resolve<T>(TableIndex table, Func<int, T> resolve)
        {
            var found = new List<T>();
            for (var row = 1; row <= tables.GetTableRowCount(table); row++)
                try
                {
                    // A metadata token has its table in the top byte and its row, counted from 1,
                    // in the lower 24 bits: MethodSpec is 0x2B, so its first row is 0x2B000001.
                    found.Add(resolve(((int)table << 24) | row));
                }
                catch (Exception open) when (open is ArgumentException or BadImageFormatException)
                {
                    // Its arguments are those of the generic code around it.
                }
            return found;
        }
    }
}
