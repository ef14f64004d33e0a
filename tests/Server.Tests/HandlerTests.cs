using System;
using System.Reflection;
using System.Reflection.Emit;
using System.Threading.Tasks;
using ProtobufLibrary;
using Xunit;

namespace Server.Tests;

public class HandlerTests
{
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

    /// <summary>An assembly with one method that says it answers the path.</summary>
    static AssemblyBuilder Feature(string path, Type returns)
    {
        var assembly = AssemblyBuilder.DefineDynamicAssembly(new("feature"), AssemblyBuilderAccess.Run);
        var type = assembly.DefineDynamicModule("feature").DefineType("Feature", TypeAttributes.Abstract | TypeAttributes.Sealed);
        var method = type.DefineMethod("Answer", MethodAttributes.Static, returns, []);
        method.SetCustomAttribute(new(typeof(AnswersAttribute).GetConstructors()[0], [path]));
        method.GetILGenerator().Emit(OpCodes.Ret);
        type.CreateType();
        return assembly;
    }
}
