namespace Quorix.Plugins.CachedJava;

/// <summary>A class of the phone, known once under its name, with the members that were looked up on it. Any thread may ask.</summary>
public sealed class CachedJavaClass
{
    static readonly List<CachedJavaClass> mJavaClassList = [];

    readonly List<JavaMethod> mMethodCacheList = new(2);
    readonly List<JavaField> mFieldCacheList = new(2);
    readonly string mClassName;
    readonly nint mJavaClass;

    CachedJavaClass(string className, nint javaClass)
    {
        mClassName = className;
        mJavaClass = Phone.NewGlobalRef(javaClass);
    }

    public string ClassName => mClassName;

    /// <summary>The first caller of a name decides which class it stands for.</summary>
    public static CachedJavaClass GetJavaClass(string className, nint javaClass)
    {
        lock (mJavaClassList)
        {
            if (mJavaClassList.Find(known => known.ClassName == className) is { } found)
                return found;
            var made = new CachedJavaClass(className, javaClass);
            mJavaClassList.Add(made);
            return made;
        }
    }

    /// <summary>Returns whether `clazz` is this class or derived from it.</summary>
    public bool CheckJavaClass(nint clazz) => Phone.IsAssignableFrom(clazz, mJavaClass);

    /// <summary>Returns null when the class has no such method.</summary>
    public IJavaMethod? CreateMethodCache(string name, bool staticFlag, params ReadOnlySpan<Type> args) =>
        Method<JavaVoidMethod>(name, staticFlag, Phone.GetSignature(args, typeof(void)), (signature, id) =>
            new JavaVoidMethod(this, name, staticFlag, id, signature)
        );

    /// <summary>Throws when the class has no such method.</summary>
    public IJavaMethod<T> CreateMethodCache<T>(string name, bool staticFlag, params ReadOnlySpan<Type> args)
    {
        var wanted = Phone.GetSignature(args, typeof(T));
        return Method<JavaMethod<T>>(name, staticFlag, wanted, (signature, id) =>
            new JavaMethod<T>(this, name, staticFlag, id, signature)
        ) ?? throw new MissingMethodException($"Method Not Found:{name} {wanted} {staticFlag}");
    }

    /// <summary>Returns null when the class has no such field, or when it was requested as another type before.</summary>
    public IJavaField<T>? CreateFieldCache<T>(string name, bool staticFlag)
    {
        lock (mFieldCacheList)
        {
            if (mFieldCacheList.Find(known => known.IsStatic == staticFlag && known.Name == name) is { } found)
                return found as IJavaField<T>;
            var id = Phone.GetFieldId(mJavaClass, name, typeof(T), staticFlag);
            if (id == 0)
                return null;
            var field = new JavaField<T>(this, name, staticFlag, id);
            mFieldCacheList.Add(field);
            return field;
        }
    }

    TMethod? Method<TMethod>(string name, bool staticFlag, string signature, Func<string, nint, TMethod> make)
        where TMethod : JavaMethod
    {
        lock (mMethodCacheList)
        {
            if (
                mMethodCacheList.Find(known =>
                    known.IsStatic == staticFlag && known.Signature == signature && known.Name == name
                )
                is TMethod found
            )
                return found;
            var id = Phone.GetMethodId(mJavaClass, name, signature, staticFlag);
            if (id == 0)
                return null;
            var method = make(signature, id);
            mMethodCacheList.Add(method);
            return method;
        }
    }
}
