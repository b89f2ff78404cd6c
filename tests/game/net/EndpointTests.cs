using System.Reflection;
using Brevant.Net;
using Quorix.Net;

namespace Tests.Game.Net;

/// What the server's people count and name, held against our classes.
public class EndpointTests
{
    internal static readonly Type[] Endpoints = typeof(ResponseBase)
        .Assembly.GetTypes()
        .Where(type => !type.IsAbstract && BaseOf(type) != null && type != typeof(FixedDataLoadApi))
        .ToArray();

    [Fact]
    public void The_family_is_complete()
    {
        var all = Endpoints.Select(type => (dynamic)Activator.CreateInstance(type)!).ToArray();
        int Count(Func<dynamic, bool> test) => all.Count(test);

        Assert.Equal(
            (447, 112, 335),
            (all.Length, Count(api => api.Method == ApiMethod.Get), Count(api => api.Method == ApiMethod.Post))
        );
        Assert.Equal(
            (258, 153, 36),
            (
                Count(api => api.Path.StartsWith("/api/")),
                Count(api => api.Path.StartsWith("/app-live-game/")),
                Count(api => api.Path.StartsWith("/debug-api/"))
            )
        );
        Assert.Equal(
            (416, 6, 4),
            (Count(api => api.Authorize), Count(api => api.CheckAssetBundleManifest), Count(api => api.IgnoreError))
        );
        Assert.Equal(
            (394, 153, 156, 5),
            (
                Count(api => api is IApiRuravazoRetryable),
                Count(api => api is IApiDelayable),
                Count(api => api is IApiRateLimitable),
                Count(api => api is IApiHashCheckable)
            )
        );
        Assert.Equal(
            22,
            all.OfType<IApiDelayable>().Count(api => api.GetRequestDelayType() == RequestDelayType.LiveNormal)
        );
        Assert.Equal(
            "UserRegisterApi",
            all.OfType<IApiRuravazoRetryable>().Single(api => api.GetRuravazoMaxRetry() != 3).GetType().Name
        );
    }

    [Fact]
    public void Every_class_bears_the_name_of_its_path()
    {
        foreach (var type in Endpoints)
        {
            dynamic api = Activator.CreateInstance(type)!;
            var words = ((string)api.Path)
                .Replace("pel-loma", "pelloma")
                .Split('/', '-')
                .Where(word => word is not ("" or "api"));
            var name = string.Concat(words.Select(word => char.ToUpperInvariant(word[0]) + word[1..]));
            Type[] records = BaseOf(type)!.GetGenericArguments();
            Assert.Equal(
                (name + "Api", name + "Request", name + "Response"),
                (type.Name, records[0].Name, records[1].Name)
            );
            Assert.True(records[1].IsSubclassOf(typeof(ResponseBase)));
        }
    }

    /// An unmarked record or a property would travel empty, without an error.
    [Fact]
    public void Everything_that_an_endpoint_carries_can_travel()
    {
        var seen = new HashSet<Type>();
        var open = new Stack<Type>(Endpoints.SelectMany(type => BaseOf(type)!.GetGenericArguments()));
        while (open.TryPop(out var type))
        {
            type = type.IsArray ? type.GetElementType()! : Nullable.GetUnderlyingType(type) ?? type;
            if (
                type.IsPrimitive
                || type.IsEnum
                || type == typeof(string)
                || type == typeof(DateTime)
                || type == typeof(Vector3)
                || !seen.Add(type)
            )
                continue;
            if (typeof(Asset).IsAssignableFrom(type))
                continue;
            Assert.True(type.IsDefined(typeof(SerializableAttribute), false), type.Name);
            Assert.NotNull(type.GetConstructor([]));
            foreach (
                var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public)
                    .Where(field => !field.IsDefined(typeof(NonSerializedAttribute)))
            )
                open.Push(field.FieldType);
        }
        Assert.InRange(seen.Count, 1100, 1300);
    }

    static Type? BaseOf(Type type)
    {
        while (type.BaseType is { } parent)
        {
            if (parent.IsGenericType && parent.GetGenericTypeDefinition() == typeof(Api<,>))
                return parent;
            type = parent;
        }
        return null;
    }
}
