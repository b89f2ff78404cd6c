namespace Quorix.Plugins.CachedJava;

/// <summary>What a facade holds of an object of the phone: it makes the facade's method caches once, and every call goes through them.</summary>
public class CachedJavaObject : IDisposable
{
    readonly PhoneObject mJavaObject;
    readonly CachedJavaClass mJavaClass;

    public CachedJavaObject(string className, params object?[] args)
        : this(className, new PhoneObject(className, args)) { }

    /// <summary>Takes ownership of the handle.</summary>
    public CachedJavaObject(PhoneObject javaObject)
        : this(javaObject.ClassName, javaObject) { }

    protected CachedJavaObject(string className, PhoneObject javaObject)
    {
        mJavaObject = javaObject;
        mJavaClass = CachedJavaClass.GetJavaClass(className, javaObject.RawClass);
    }

    public PhoneObject JavaObject => mJavaObject;
    public CachedJavaClass JavaClass => mJavaClass;

    /// <summary>Returns the handle to call on: the class for static members, else the object.</summary>
    public nint GetJavaPtr(bool isClass) => isClass ? mJavaObject.RawClass : mJavaObject.RawObject;

    public IJavaMethod? CreateMethodCache(string name, params ReadOnlySpan<Type> args) =>
        mJavaClass.CreateMethodCache(name, false, args);

    public IJavaMethod<T> CreateMethodCache<T>(string name, params ReadOnlySpan<Type> args) =>
        mJavaClass.CreateMethodCache<T>(name, false, args);

    public IJavaMethod? CreateStaticMethodCache(string name, params ReadOnlySpan<Type> args) =>
        mJavaClass.CreateMethodCache(name, true, args);

    public IJavaMethod<T> CreateStaticMethodCache<T>(string name, params ReadOnlySpan<Type> args) =>
        mJavaClass.CreateMethodCache<T>(name, true, args);

    public static implicit operator PhoneObject(CachedJavaObject wrapper) => wrapper.JavaObject;

    public static implicit operator CachedJavaObject(PhoneObject handle) => new(handle);

    public void Dispose()
    {
        mJavaObject.Dispose();
        GC.SuppressFinalize(this);
    }
}

/// <summary>The same for a class, whose static methods are called.</summary>
public sealed class CachedJavaClassObject(string className) : CachedJavaObject(className, new PhoneClass(className));
