/*
 * Finds or builds the handler for a type and keeps it for later calls. Built-in handlers are set
 * first; a type without one goes through `Create`, which picks a generic handler by the type's
 * shape and closes it through `Make`. Constructors of such handlers may call `Get` again for their
 * element types, so building one handler can build a chain. Extension handlers are also kept by
 * their code, for values whose type isn't declared.
 */
using System.Collections;

namespace Tidewell.Serialization.MessagePack;

/// <summary>The handlers of one context, each created when its type is first used. Any thread may call.</summary>
public sealed class TypeHandlers
{
    readonly SerializationContext context;
    readonly Dictionary<Type, ITypeHandler> handlers = [];
    readonly Dictionary<sbyte, IExtTypeHandler> extHandlers = [];

    internal TypeHandlers(SerializationContext context) => this.context = context;

    internal void AddBuiltIn()
    {
        SetHandler(new BoolHandler());
        SetHandler(new SByteHandler());
        SetHandler(new ByteHandler());
        SetHandler(new ShortHandler());
        SetHandler(new UShortHandler());
        SetHandler(new IntHandler());
        SetHandler(new UIntHandler());
        SetHandler(new LongHandler());
        SetHandler(new ULongHandler());
        SetHandler(new FloatHandler());
        SetHandler(new DoubleHandler());
        SetHandler(new StringHandler());
        SetHandler(new ByteArrayHandler());
        SetHandler(new CharHandler());
        SetHandler(new DecimalHandler(context));
        SetHandler(new ObjectHandler(context));
        SetHandler(new DateTimeHandler(context));
        SetHandler(new ColorHandler(context));
        // Its constructor looks up the handler of byte[], so that one must be set by now.
        // Otherwise `Create` would make a DynamicArrayHandler for bytes, and this handler would
        // keep it.
        SetHandler(new Color32Handler(context));
        SetHandler(new GuidHandler());
        SetHandler(new QuaternionHandler(context));
        SetHandler(new TimeSpanHandler(context));
        SetHandler(new UriHandler(context));
        SetHandler(new Vector2Handler(context));
        SetHandler(new Vector3Handler(context));
        SetHandler(new Vector4Handler(context));
        SetHandler(new Vector2IntHandler(context));
        SetHandler(new Vector3IntHandler(context));
    }

    public TypeHandler<T> Get<T>() => (TypeHandler<T>)Get(typeof(T));

    public ITypeHandler Get(Type type)
    {
        lock (handlers)
        {
            // `Create` runs inside the lock and may come back here on the same thread, which a C#
            // lock allows. The handler is stored only once it is built, so a constructor that asks
            // for its own type would recurse without end.
            if (!handlers.TryGetValue(type, out var handler))
                handlers[type] = handler = Create(type);
            return handler;
        }
    }

    /// <summary>
    /// Throws KeyNotFoundException for a code that no handler has claimed.
    /// </summary>
    public IExtTypeHandler GetExt(sbyte extType)
    {
        lock (handlers)
            return extHandlers[extType];
    }

    /// <summary>Replaces a type's handler, for types that are first used after this call.</summary>
    public void SetHandler<T>(TypeHandler<T> handler)
    {
        lock (handlers)
        {
            // Handlers that already fetched the old one into a field go on using it.
            handlers[typeof(T)] = handler;
            if (handler is IExtTypeHandler ext)
                extHandlers[ext.ExtType] = ext;
        }
    }

    ITypeHandler Create(Type type)
    {
        // The order matters: arrays also implement IList, and enums, nullables and collections
        // would otherwise pass as records in the last step.
        if (type.IsEnum)
            return Make(typeof(DynamicEnumHandler<>), type);
        if (Nullable.GetUnderlyingType(type) is { } underlying)
            return Make(typeof(DynamicNullableHandler<>), underlying);
        if (type.IsArray)
            return Make(typeof(DynamicArrayHandler<>), type.GetElementType()!);
        if (typeof(IList).IsAssignableFrom(type))
            return Make(typeof(DynamicListHandler<,>), type, type.GetGenericArguments()[0]);
        if (typeof(IDictionary).IsAssignableFrom(type))
            return Make(typeof(DynamicDictionaryHandler<,,>), [type, .. type.GetGenericArguments()[..2]]);
        // Interfaces such as IReadOnlyList<int> end here, as there is no class to create for them.
        if (!type.IsClass && !type.IsValueType)
            throw new FormatException($"No TypeHandler found for type: {type.FullName}");
        return Make(typeof(DynamicMapHandler<>), type);
    }

    ITypeHandler Make(Type handler, params Type[] arguments) =>
        (ITypeHandler)Activator.CreateInstance(handler.MakeGenericType(arguments), context)!;
}
