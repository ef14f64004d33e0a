/*
 * Checks that the server refuses to start with a wrong handler or row class, and that its own are
 * complete. For the refusals, Feature or Rows builds a small assembly in memory, which goes
 * through ServerOptions.Features into LocalServer.Start, and the exception's message is compared.
 * The other two tests start no server: they search its assembly by reflection for tables without
 * rows and for posted paths without a handler.
 */
using System;
using System.Collections.Generic;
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
    /// In turn: a path that does not exist, a handler without the reply that its path promises, and
    /// a path that the server answers already.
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

    /// <summary>
    /// Name and place must both fit: cost_time itself is refused when it is looked for at place 2.
    /// </summary>
    [Theory]
    [InlineData("cfg_chests", "cost_time", 1, "The table \"cfg_chests\" is missing.")]
    [InlineData("cfg_chest", "cost_tiem", 1, "The table \"cfg_chest\" has no column \"cost_tiem\" at place 1.")]
    [InlineData("cfg_chest", "cost_time", 2, "The table \"cfg_chest\" has no column \"cost_time\" at place 2.")]
    [InlineData("server/settings", "strat", 0, "The table \"server/settings\" has no column \"strat\" at place 0.")]
    public async Task A_missing_table_or_column_ends_the_start(string table, string column, int place, string sentence)
    {
        using var folder = new TempFolder();
        var options = new ServerOptions(folder.Path) { Features = [Rows(table, column, place)] };
        Assert.Equal(sentence, (await Assert.ThrowsAsync<ServerStartException>(() => LocalServer.Start(options))).Message);
    }

    [Fact]
    public void Every_table_can_be_read_to_its_end()
    {
        var tables = typeof(LocalServer).Assembly.GetTypes().Where(x => x.IsDefined(typeof(TableAttribute)));
        // FlattenHierarchy is needed to find a static All that a row class inherits from its base.
        Assert.All(tables, x => Assert.NotEmpty((IEnumerable<object>)x.GetProperty("All", BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy)!.GetValue(null)!));
    }

    [Fact]
    public void Every_path_that_the_game_posts_is_answered()
    {
        var server = typeof(LocalServer).Assembly;
        var answered = server.GetTypes().SelectMany(x => x.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .SelectMany(x => x.GetCustomAttributes<AnswersAttribute>()).Select(x => x.Path);
        // Only constants marked with a ReplyAttribute count as posted. Answered paths beyond these
        // do no harm, since Except looks one way.
        var posted = typeof(ServerApi).GetFields().Where(x => x.IsDefined(typeof(ReplyAttribute))).Select(x => (string)x.GetRawConstantValue()!);
        Assert.Empty(posted.Except(answered));
    }

    /// <summary>An assembly with a row class of one column.</summary>
    static AssemblyBuilder Rows(string table, string column, int place)
    {
        var assembly = AssemblyBuilder.DefineDynamicAssembly(new("rows"), AssemblyBuilderAccess.Run);
        var type = assembly.DefineDynamicModule("rows").DefineType("SomeRow");
        // The class is its own type argument, as in SomeRow : Row<SomeRow>, so it has to be
        // defined before its parent can be set.
        type.SetParent(typeof(Row<>).MakeGenericType(type));
        type.SetCustomAttribute(new(typeof(TableAttribute).GetConstructors()[0], [table]));
        type.DefineConstructor(MethodAttributes.Public, CallingConventions.Standard, []).GetILGenerator().Emit(OpCodes.Ret);
        var setter = type.DefineMethod("set", MethodAttributes.Public, null, [typeof(int)]);
        setter.GetILGenerator().Emit(OpCodes.Ret);
        var property = type.DefineProperty(column, PropertyAttributes.None, typeof(int), []);
        property.SetSetMethod(setter);
        property.SetCustomAttribute(new(typeof(Corvel.ColAttribute).GetConstructors()[0], [place, 1]));
        // Closes the definition: members and attributes have to be added before this, and the
        // class can be used only after it.
        type.CreateType();
        return assembly;
    }

    /// <summary>An assembly with one method that says it answers the path.</summary>
    static AssemblyBuilder Feature(string path, Type returns)
    {
        var assembly = AssemblyBuilder.DefineDynamicAssembly(new("feature"), AssemblyBuilderAccess.Run);
        var type = assembly.DefineDynamicModule("feature").DefineType("Feature", TypeAttributes.Abstract | TypeAttributes.Sealed);
        var method = type.DefineMethod("Answer", MethodAttributes.Static, returns, []);
        method.SetCustomAttribute(new(typeof(AnswersAttribute).GetConstructors()[0], [path]));
        // The start is refused before anything calls the method, so a bare return will do whatever
        // result is declared.
        method.GetILGenerator().Emit(OpCodes.Ret);
        type.CreateType();
        return assembly;
    }
}
