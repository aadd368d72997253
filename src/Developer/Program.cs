// Hands the desktop launcher DeveloperBuild.Install and returns its result as exit code.
return Tavro.Desktop.Launcher.Run(args, Tavro.Developer.DeveloperBuild.Install, isDevelopers: true);
