return Tavro.Desktop.Launcher.Run(args);
