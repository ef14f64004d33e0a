/*
 * Checks how request paths are tied to the methods that answer them. One test builds a tiny
 * assembly at run time with a single wrong handler and expects LocalServer.Start to refuse it; the
 * other compares the paths the game posts with the handlers found by reflection and with a list
 * embedded in the server.
 */
using System;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Reflection.Emit;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Server.Tests;

public class HandlerTests
{
    /// <summary>
    /// Three ways to be wrong: a path that does not exist, a return type that does not fit the
    /// reply, and a fitting handler for a path that the server already answers.
    /// </summary>
    [Theory]
    [InlineData("/api/chest/open", typeof(void), "no such path")]
    [InlineData(ServerApi.SERVER_API_MAIL_LOAD, typeof(void), "promises")]
    [InlineData(ServerApi.SERVER_API_GET_SERVER_TIME, typeof(MsgTimeResult), "another method")]
    public async Task A_wrong_handler_ends_the_start(string path, Type returns, string reason)
    {
        await using var town = await Town.Open();
        var options = new ServerOptions(town.Folder) { Features = [Feature(path, returns)] };
        Assert.Contains(reason, (await Assert.ThrowsAsync<InvalidOperationException>(() => LocalServer.Start(options))).Message);
    }

    [Fact]
    public void Every_path_that_the_game_posts_is_answered_or_listed_as_unwritten()
    {
        var server = typeof(LocalServer).Assembly;
        var answered = server.GetTypes().SelectMany(x => x.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .SelectMany(x => x.GetCustomAttributes<AnswersAttribute>()).Select(x => x.Path);
        // GetRawConstantValue reads constants, so a path marked with ReplyAttribute must be a
        // const field.
        var posted = typeof(ServerApi).GetFields().Where(x => x.IsDefined(typeof(ReplyAttribute))).Select(x => (string)x.GetRawConstantValue()!);
        using var list = new StreamReader(server.GetManifestResourceStream("unwritten-paths.txt")!);
        // The list must match exactly, in ordinal order and with bare line feeds. Whoever writes a
        // handler has to take its path out of the list, or this fails.
        Assert.Equal(posted.Except(answered).Order(StringComparer.Ordinal), list.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries));
    }

    /// <summary>An assembly with one method that says it answers the path.</summary>
    static AssemblyBuilder Feature(string path, Type returns)
    {
        var assembly = AssemblyBuilder.DefineDynamicAssembly(new("feature"), AssemblyBuilderAccess.Run);
        var type = assembly.DefineDynamicModule("feature").DefineType("Feature", TypeAttributes.Abstract | TypeAttributes.Sealed);
        var method = type.DefineMethod("Answer", MethodAttributes.Static, returns, []);
        // Relies on the attribute's first constructor taking the path as its one argument.
        method.SetCustomAttribute(new(typeof(AnswersAttribute).GetConstructors()[0], [path]));
        // A bare return is enough because the method is inspected, not called; with a return type
        // it would leave no value to return.
        method.GetILGenerator().Emit(OpCodes.Ret);
        // Until the type is created, its method and attribute cannot be found by reflection.
        type.CreateType();
        return assembly;
    }
}
