/*
 * Finds the game's endpoints by reflection: All goes through the types of one assembly, Records
 * filters them by their generic Api base, and Read makes the record from both.
 */
using System.Reflection;
using Brevant.Net;
using Quorix.Net;

namespace LocalServers.Game;

/// An address of the game server, as the game's own endpoint class describes it.
sealed record Endpoint(ApiMethod Method, string Path, bool Authorize, bool CheckHash, Type Request, Type Response)
{
    public static IEnumerable<Endpoint> All() =>
        from type in typeof(ResponseBase).Assembly.GetTypes()
        where !type.IsAbstract && type.Name.EndsWith("Api")
        let records = Records(type)
        where records != null
        select Read(type, records);

    static Endpoint Read(Type type, Type[] records)
    {
        // The values stand in instance fields, so an object is needed, and with it a constructor
        // without parameters.
        var api = Activator.CreateInstance(type)!;
        T Field<T>(string name) => (T)type.GetField(name)!.GetValue(api)!;
        return new(Field<ApiMethod>("Method"), Field<string>("Path"), Field<bool>("Authorize"), api is IApiHashCheckable, records[0], records[1]);
    }

    static Type[]? Records(Type type)
    {
        // Climbs the whole chain, as other classes may stand between; the request type comes
        // first, then the response type.
        for (var parent = type.BaseType; parent != null; parent = parent.BaseType)
            if (parent.IsGenericType && parent.GetGenericTypeDefinition() == typeof(Api<,>))
                return parent.GetGenericArguments();
        return null;
    }
}
