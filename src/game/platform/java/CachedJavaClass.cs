namespace Quorix.Plugins.CachedJava;

/// A class of the phone, known once under its name, with the members that were looked up on it. Any thread may ask.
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

    /// The first caller of a name decides which class it stands for.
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

    /// Returns whether `clazz` is this class or derived from it.
    public bool CheckJavaClass(nint clazz) => Phone.IsAssignableFrom(clazz, mJavaClass);

    /// Returns null when the class has no such method.
    public IJavaMethod? CreateMethodCache(string name, bool staticFlag, params ReadOnlySpan<Type> args) =>
        Method<JavaVoidMethod>(name, staticFlag, Phone.GetSignature(args, typeof(void)), (signature, id) =>
            new JavaVoidMethod(this, name, staticFlag, id, signature)
        );

    /// Throws when the class has no such method.
    public IJavaMethod<T> CreateMethodCache<T>(string name, bool staticFlag, params ReadOnlySpan<Type> args)
    {
        var wanted = Phone.GetSignature(args, typeof(T));
        return Method<JavaMethod<T>>(name, staticFlag, wanted, (signature, id) =>
            new JavaMethod<T>(this, name, staticFlag, id, signature)
        ) ?? throw new MissingMethodException($"Method Not Found:{name} {wanted} {staticFlag}");
    }

    /// Returns null when the class has no such field, or when it was requested as another type before.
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
