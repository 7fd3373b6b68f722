/*
 * Checks that static state is really dropped, by looking for it with reflection instead of naming
 * each holder. One test fills the table readers and expects FreshServices.Make to clear them; the
 * other loads a profile, touches the player modules and expects UserModulesUtils.ResetAll to leave
 * none initialised. Both first assert that there is something to find, since a search through
 * nothing would pass.
 */
using System.Reflection;
using Tactorix.Config.Tables;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Startup;
using Tactorix.Tests.Config;

namespace Tactorix.Tests.Startup;

/// <summary>No state of one player, or of one test, may be left for the next.</summary>
public sealed class ResetTests : GameTest
{
    /// <summary>
    /// FlattenHierarchy is needed because instance and Inited are static members of the generic
    /// base, which reflection on the derived type otherwise leaves out.
    /// </summary>
    private const BindingFlags Inherited = BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy;

    public ResetTests() => TableReaders.ReadCompiled(BuiltContent.Tables);

    [Fact]
    public void No_reader_outlives_a_test()
    {
        Assert.Contains(ReaderStatics.Fields, field => field.GetValue(null) is XMLHandler);

        FreshServices.Make();

        Assert.DoesNotContain(ReaderStatics.Fields, field => field.GetValue(null) is XMLHandler);
    }

    [Fact]
    public void No_module_outlives_its_player()
    {
        var server = new FakeServer();
        server.Answer("https://game/gs_api/profile/load", new ProfileLoadElement { result = new() });
        Locator.Register<IServerLink>(server);
        Place<Initializer>();
        // The request is answered when the fake server runs, so Run must come before the modules
        // are touched.
        ProfileHandler.Instance.LoadProfile(() => { });
        server.Run();
        PlayerServices.Register();
        var modules = typeof(PlayerModule<>).Assembly.GetTypes().Where(IsModule).ToList();
        modules.ForEach(module => module.GetProperty("instance", Inherited)!.GetValue(null));
        Assert.NotEmpty(modules);

        UserModulesUtils.ResetAll();

        Assert.DoesNotContain(modules, module => (bool)module.GetProperty("Inited", Inherited)!.GetValue(null)!);
    }

    /// <summary>
    /// Compares the open generic definition, as every module closes PlayerModule with its own type.
    /// Only direct subclasses are found.
    /// </summary>
    private static bool IsModule(Type type) =>
        type.BaseType is { IsGenericType: true } parent && parent.GetGenericTypeDefinition() == typeof(PlayerModule<>);
}
